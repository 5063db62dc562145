#include "progression/Progression.h"

#include "engine/wiring/Container.h"
#include "progression/QuestController.h"
#include "progression/UpgradesController.h"

void addProgression(Container& wiring) {
  wiring.bean<QuestController>();
  wiring.bean<UpgradesController>();
}

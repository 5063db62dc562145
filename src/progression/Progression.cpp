#include "progression/Progression.h"

#include "engine/wiring/Container.h"
#include "progression/QuestController.h"

void addProgression(Container& wiring) {
  wiring.bean<QuestController>();
}

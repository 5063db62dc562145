#include "progression/Progression.h"

#include "engine/wiring/Container.h"
#include "progression/QuestController.h"
#include "progression/QuestsView.h"
#include "progression/UpgradesController.h"
#include "shell/MenuPanels.h"

void addProgression(Container& wiring) {
  wiring.bean<QuestController>();
  wiring.bean<UpgradesController>();
  wiring.get<MenuPanels>().set<QuestsView>(Panel::quests);
}

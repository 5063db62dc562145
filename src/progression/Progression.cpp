#include "progression/Progression.h"

#include "engine/wiring/Container.h"
#include "progression/BadgesView.h"
#include "progression/DailyQuestView.h"
#include "progression/LeaderBoardView.h"
#include "progression/QuestController.h"
#include "progression/QuestsView.h"
#include "progression/RecordsView.h"
#include "progression/UpgradesController.h"
#include "progression/UpgradesView.h"
#include "shell/MenuPanels.h"

void addProgression(Container& wiring) {
  wiring.bean<QuestController>();
  wiring.bean<UpgradesController>();
  auto& panels = wiring.get<MenuPanels>();
  panels.set<QuestsView>(Panel::quests);
  panels.set<BadgesView>(Panel::badges);
  panels.set<DailyQuestView>(Panel::dailyQuests);
  panels.set<RecordsView>(Panel::records);
  panels.set<LeaderBoardView>(Panel::highScores);
  panels.set<UpgradesView>(Panel::upgrades);
}

#include "progression/QuestCards.h"

#include <optional>

#include "engine/wiring/Container.h"
#include "player/GameDataController.h"
#include "progression/QuestController.h"
#include "progression/QuestItemRenderer.h"

void QuestCards::wire(Wiring& wiring) {
  wiring.inject(player_);
  wiring.inject(quests_);
}

std::string QuestCards::countdown(double milliseconds) {
  const auto seconds = static_cast<long long>(milliseconds / 1000);
  return std::to_string(seconds / 3600) + "h " + std::to_string(seconds / 60 % 60) + "m " +
         std::to_string(seconds % 60) + "s";
}

void QuestCards::postConstruct() {
  const std::vector<double> remaining = quests_->refill();
  const std::vector<QuestVO>& held = player_->playerData->playerCurrentQuests;
  std::string time = countdown(QuestController::QUEST_REFRESH_TIME);
  for (size_t place = 0; place < QuestController::MOST_QUESTS; ++place) {
    const bool isEmpty = place >= held.size();
    if (isEmpty && place - held.size() < remaining.size()) time = countdown(remaining[place - held.size()]);
    add<QuestItemRenderer>(isEmpty ? std::nullopt : std::optional(held[place]), time, pay_).x =
        pitch_ * static_cast<double>(place);
  }
}

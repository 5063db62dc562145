#include "progression/QuestsView.h"

#include <optional>

#include "engine/wiring/Container.h"
#include "player/GameDataController.h"
#include "player/PlayerReports.h"
#include "progression/QuestController.h"
#include "progression/QuestItemRenderer.h"
#include "themes/LumarixTheme.h"
#include "words/MenuStateEvent.h"

QuestsView::QuestsView() : WidePanel("Daily Quests", "DONE", MenuStateEvent::QUESTS_CLOSE) {}

void QuestsView::wire(Wiring& wiring) {
  WidePanel::wire(wiring);
  wiring.inject(reports_);
  wiring.inject(player_);
  wiring.inject(quests_);
}

std::string QuestsView::countdown(double milliseconds) {
  const auto seconds = static_cast<long long>(milliseconds / 1000);
  return std::to_string(seconds / 3600) + "h " + std::to_string(seconds / 60 % 60) + "m " +
         std::to_string(seconds % 60) + "s";
}

void QuestsView::fill() {
  reports_->screen("QUESTS");
  constexpr Rectangle dark{10, 10, 40, 40};
  theme().sliced(*this, "MenuAE/Overlay_CR10_0000", dark, {48, 84, 814, 420});
  theme().sliced(*this, "MenuAE/Overlay_CR10_0000", dark, {60, 96, 790, 396});

  const std::vector<double> remaining = quests_->refill();
  const std::vector<QuestVO>& held = player_->playerData->playerCurrentQuests;
  std::string time = countdown(QuestController::QUEST_REFRESH_TIME);
  for (size_t place = 0; place < QuestController::MOST_QUESTS; ++place) {
    const bool isEmpty = place >= held.size();
    if (isEmpty && place - held.size() < remaining.size()) time = countdown(remaining[place - held.size()]);
    add<QuestItemRenderer>(isEmpty ? std::nullopt : std::optional(held[place]), time)
        .moveTo(80 + 255 * static_cast<double>(place), 129);
  }
}

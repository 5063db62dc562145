/*
 * Sends analytics reports of screens and button presses, each with the player's state as stateOf
 * reads it from the record at the moment of the call.
 */
#include "player/PlayerReports.h"

#include "player/GameDataController.h"
#include "words/AnalyticsEvent.h"

namespace {
// With 50 gold and a press that costs 20, a report made before the payment says 50, and one made
// after it says 30.
AnalyticsObject::Params stateOf(const PlayerDataVO& record) {
  return {{"Player_Level", record.playerLevel},
          {"Player_Highest_Level", record.playerHighestLevel},
          {"Is_Night_Level", record.isNightTime},
          {"Player_Lives", record.playerLives},
          {"Player_Gold", record.playerGold},
          {"Player_Discs", record.playerDiscs},
          {"Player_Keys", record.playerGoldenKeys},
          {"Player_Hammers", record.playerHammers},
          {"Player_Lightnings", record.playerLightnings},
          {"Player_Bombs", record.playerBombs},
          {"Player_Wands", record.playerWands}};
}
}  // namespace

void PlayerReports::wire(Wiring& wiring) {
  wiring.inject(player_);
}

void PlayerReports::screen(const std::string& name) const {
  AnalyticsObject report;
  report.screenName = name;
  // Goes through player_ for each report, because a change of player brings another record object.
  report.params = stateOf(*player_->playerData);
  send(AnalyticsEvent::TRACK_SCREEN_VIEW, report);
}

void PlayerReports::button(const std::string& category, const std::string& action,
                           const std::string& label) const {
  AnalyticsObject report;
  report.category = category;
  report.action = action;
  report.label = label;
  report.params = stateOf(*player_->playerData);
  send(AnalyticsEvent::TRACK_BUTTON_EVENT, report);
}

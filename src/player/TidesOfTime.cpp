#include "player/TidesOfTime.h"

#include "player/GameDataController.h"

namespace {
constexpr int winsBeforeDayTurns = 10;
}

void TidesOfTime::wire(Wiring& wiring) {
  wiring.inject(player_);
}

void TidesOfTime::turn() {
  PlayerDataVO& record = *player_->playerData;
  record.isNightTime = !record.isNightTime;
  record.playerSundialCount = 0;
  player_->savePlayerProgress();
}

void TidesOfTime::turnWhenDue() {
  // A scene that is still to come speaks of the time in which its level was won.
  const PlayerDataVO& record = *player_->playerData;
  if (record.playerSundialCount >= winsBeforeDayTurns && !record.storyIsDue) turn();
}

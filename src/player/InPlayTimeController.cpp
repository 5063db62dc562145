#include "player/InPlayTimeController.h"

#include "engine/motion/Clocks.h"
#include "player/GameDataController.h"
#include "player/Saturating.h"
#include "words/GameEvent.h"
#include "words/GameStateEvent.h"
#include "words/PlayerDataEvent.h"

void InPlayTimeController::wire(Wiring& wiring) {
  Clocks* clocks = nullptr;
  wiring.inject(clocks);
  wiring.inject(player_);
  timer_.emplace(clocks->timers, 1000, [this] {
    saturatingAdd(player_->playerData->totalTimeInPlay, 1);
    ++secondsUnsaved_;
  });
  // Quests and feats are counted with each match, and a long level may bring nothing else that is saved at
  // once. While the board rests, nobody sees how long the disk takes.
  wiring.on(PlayerDataEvent::SAVE_PLAYER_PROGRESS, [this] { secondsUnsaved_ = 0; });
  wiring.on(GameStateEvent::GAMEBOARD_IS_READY, [this] {
    if (secondsUnsaved_ >= 60) player_->savePlayerProgress();
  });

  wiring.on(GameEvent::LEVEL_START_UP, this, &InPlayTimeController::start);
  wiring.on(GameEvent::LEVEL_RESTART, this, &InPlayTimeController::start);
  for (const auto* end :
       {&GameEvent::LEVEL_ABANDONED, &GameEvent::LEVEL_COMPLETE, &GameEvent::LEVEL_TIME_EXPIRED})
    wiring.on(*end, this, &InPlayTimeController::stop);
  wiring.on(GameEvent::LEVEL_FAILED, this, &InPlayTimeController::stop);
}

void InPlayTimeController::start() {
  timer_->start();
}
void InPlayTimeController::stop() {
  timer_->stop();
}

#include "level/LevelCompleteController.h"

#include "engine/motion/Clocks.h"
#include "level/LastHurrahController.h"
#include "level/PlayModeMediator.h"
#include "player/GameDataController.h"
#include "words/GameEvent.h"
#include "words/StatsEvent.h"

void LevelCompleteController::wire(Wiring& wiring) {
  wiring.inject(clocks_);
  wiring.inject(gameData_);
  wiring.inject(surge_);
  wiring.inject(playMode_);
  wiring.on(GameEvent::UPDATE_LEVEL_COMPLETE_ANIMATION_COUNT, [this](int change) { count_ += change; });
  wiring.on(GameEvent::START_LEVEL_COMPLETE_PROCESS, [this] { poll_->start(); });
  wiring.on(GameEvent::LOOP_CYCLE_PAUSE, [this] { paused_ = true; });
  wiring.on(GameEvent::LOOP_CYCLE_RESUME, [this] { paused_ = false; });
  for (const auto& end : {GameEvent::LEVEL_ABANDONED, GameEvent::INITIALIZE_AND_RESET_VARIABLES})
    wiring.on(end, [this] {
      poll_->reset();
      count_ = 0;
    });
}

void LevelCompleteController::postConstruct() {
  poll_.emplace(clocks_->timers, 16, [this] { declareWhenLanded(); });
}

void LevelCompleteController::declareWhenLanded() {
  if (paused_ || count_ != 0) return;
  poll_->reset();
  if (surge_->showLastHurrah)
    send(GameEvent::FINAL_SURGE_TOTAL, gameData_->currentLevelScore - surge_->scoreBeforeFinalSurge);
  send(GameEvent::LEVEL_COMPLETE);
  if (gameData_->playerData->isNightTime) send(StatsEvent::NIGHT_LEVEL);
  const bool quest =
      playMode_->currentState() == PlayModeState::CAPTURE || playMode_->currentState() == PlayModeState::BOSS;
  send(quest ? GameEvent::SHOW_QUEST_COMPLETE : GameEvent::SHOW_LEVEL_COMPLETE);
}

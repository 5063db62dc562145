#include "level/GameLoopController.h"

#include <algorithm>

#include "board/GameBoardMediator.h"
#include "board/GameBoardView.h"
#include "engine/Engine.h"
#include "media/ParticleSystemController.h"
#include "words/GameEvent.h"

namespace {
constexpr double quickest = 4;    // beyond that its lights flash more than three times a second
constexpr double growth = 1.006;  // in a step: twice as fast every two seconds
}  // namespace

void GameLoopController::wire(Wiring& wiring) {
  wiring.inject(engine_);
  wiring.inject(particles_);
  wiring.inject(board_);
  for (const auto& end : {GameEvent::START_LEVEL_COMPLETE_PROCESS, GameEvent::INITIALIZE_AND_RESET_VARIABLES})
    wiring.on(end, this, [this] {
      hurries_ = false;
      setPace(1);
    });
  wiring.on(GameEvent::LOOP_CYCLE_START, this, [this] { started_ = true; });
  wiring.on(GameEvent::LOOP_CYCLE_STOP, this, &GameLoopController::stop);
  wiring.on(GameEvent::LOOP_CYCLE_PAUSE, this, &GameLoopController::pause);
  wiring.on(GameEvent::LOOP_CYCLE_RESUME, this, &GameLoopController::resume);
}

void GameLoopController::postConstruct() {
  engine_->afterClocks([this] { step(); });
}

void GameLoopController::step() {
  if (paused_) return;
  if (hurries_) setPace(std::min(quickest, pace_ * growth));
  due_ += pace_;
  const int rounds = static_cast<int>(due_);
  due_ -= rounds;
  for (int round = 0; round < rounds && !paused_; ++round) {
    engine_->clocks.playTimers.advance();
    engine_->clocks.game.advance();
    particles_->update();
  }
}

void GameLoopController::setPace(double pace) {
  pace_ = pace;
  if (board_->view) board_->view->dimLights(1 / pace);
}

void GameLoopController::stop() {
  resume();
  started_ = false;
}

void GameLoopController::pause() {
  if (started_) paused_ = true;
  engine_->clocks.path.hold();
}

void GameLoopController::resume() {
  if (started_) paused_ = false;
  engine_->clocks.path.release();
}

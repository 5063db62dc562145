#include "level/GameLoopController.h"

#include "engine/Engine.h"
#include "media/ParticleSystemController.h"
#include "words/GameEvent.h"

void GameLoopController::wire(Wiring& wiring) {
  wiring.inject(engine_);
  wiring.inject(particles_);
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
  engine_->clocks.playTimers.advance();
  engine_->clocks.game.advance();
  particles_->update();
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

#include "engine/Engine.h"

Engine::Engine() : stage(make<Stage>()) {
  stage->setWiring(&wiring);
  wiring.provide(*this);
  wiring.provide(clocks);
  wiring.provide(random);
  wiring.provide(*stage);
}

Engine::~Engine() {
  stage->removeChildren();
  stage->setWiring(nullptr);
  clocks.global.purge();
  clocks.game.purge();
  clocks.path.purge();
}

void Engine::step() {
  ++steps_;
  clocks.timers.advance();
  for (std::size_t i = 0; i < before_.size(); ++i) before_[i]();
  clocks.global.advance();
  clocks.path.advance();
  for (std::size_t i = 0; i < after_.size(); ++i) after_[i]();
  stage->step();
}

#pragma once
#include "engine/wiring/Container.h"

class Engine;
class ParticleSystemController;

// Turns the game clock, on which everything of the board moves, unless play is paused. The clock runs from
// the start of the program on, also on the map; only while a level is in play it can be paused.
class GameLoopController : public Bean {
 public:
  void wire(Wiring& wiring) override;
  void postConstruct() override;

  bool paused() const { return paused_; }

 private:
  Engine* engine_ = nullptr;
  ParticleSystemController* particles_ = nullptr;
  bool started_ = false, paused_ = false;

  void step();
  void stop();
  void pause();
  void resume();
};

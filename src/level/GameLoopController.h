#pragma once
#include "engine/wiring/Container.h"

class Engine;
class GameBoardMediator;
class ParticleSystemController;
class Rainbow;

// Turns the game clock, on which everything of the board moves, unless play is paused. The clock runs from
// the start of the program on, also on the map; only while a level is in play it can be paused.
class GameLoopController : public Bean {
 public:
  void wire(Wiring& wiring) override;
  void postConstruct() override;

  bool paused() const { return paused_; }

  // From now on the board's time runs faster and faster, until the level is over: the same steps in the same
  // order, but ever more of them at once. Its lights grow softer, or they would flicker.
  void hurry() { hurries_ = true; }

 private:
  Engine* engine_ = nullptr;
  ParticleSystemController* particles_ = nullptr;
  GameBoardMediator* board_ = nullptr;
  Rainbow* rainbow_ = nullptr;
  bool started_ = false, paused_ = false;
  bool hurries_ = false;
  double pace_ = 1, due_ = 0;  // steps of the board's time in a step, and what is left of the last one
  double light_ = 1;           // of what fires over the pieces, at the usual pace

  void step();
  void dimLights();
  void start();
  void stop();
  void pause();
  void resume();
};

#pragma once
#include <functional>
#include <memory>
#include <vector>

#include "engine/Random.h"
#include "engine/display/Stage.h"
#include "engine/motion/Clocks.h"
#include "engine/wiring/Container.h"

// What every game stands on: clocks, chance, the stage and the beans. One thread, 60 steps a second, whoever
// turns the handle: the window's main loop, or a test.
class Engine {
 public:
  Engine();
  Engine(const Engine&) = delete;
  Engine& operator=(const Engine&) = delete;
  ~Engine();

  // The order matters when it all ends: nodes go first, then beans, then the clocks that they ran on.
  Clocks clocks;
  Random random;
  Container wiring;
  const std::shared_ptr<Stage> stage;

  // Runs in each step after the timers and before the clocks: for what no purge may touch, such as the end of
  // a load or a fade of the music.
  void beforeClocks(std::function<void()> work) { before_.push_back(std::move(work)); }
  // Runs in each step after the global and the path clock: the game's own loop, which advances the game
  // clock.
  void afterClocks(std::function<void()> work) { after_.push_back(std::move(work)); }

  // One step of time: timers, clocks, the game's loop, the nodes' step listeners.
  void step();
  long steps() const { return steps_; }

 private:
  std::vector<std::function<void()>> before_, after_;
  long steps_ = 0;
};

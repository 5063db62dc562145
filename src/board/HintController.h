#pragma once
#include <memory>
#include <optional>

#include "engine/motion/Timer.h"
#include "engine/wiring/Container.h"

class GameStateController;
class GemHint;
struct Clocks;

// Points out a move when the player has left a ready board alone for ten seconds.
class HintController : public Bean {
 public:
  void wire(Wiring& wiring) override;

  bool gemHintVisible() const { return visible_; }
  std::shared_ptr<GemHint> gemHint;  // the one on the board, or the last one

 private:
  GameStateController* state_ = nullptr;
  Clocks* clocks_ = nullptr;
  std::optional<Timer> timer_;
  bool visible_ = false;
  bool paused_ = false;

  void tick();
  void restart();
  void stop();
  void pause();
  void resume();
  void removeHint();
};

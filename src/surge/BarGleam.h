#pragma once
#include <optional>

#include "engine/motion/Timer.h"
#include "engine/wiring/Container.h"

class GameStateController;
class SurgeBridgeMediator;
struct Clocks;

// A gleam runs round the golden bars now and then, while a sign is lit.
class SurgePoolPulseController : public Bean {
 public:
  void wire(Wiring& wiring) override;
  void postConstruct() override { timer_->start(); }

  std::optional<Timer> goldBarTimer;  // moves the gleam on; without a lit sign it waits

 private:
  Clocks* clocks_ = nullptr;
  GameStateController* state_ = nullptr;
  SurgeBridgeMediator* meter_ = nullptr;
  std::optional<Timer> timer_;
  int step_ = 1;

  void sweep();
  void levelComplete();
};

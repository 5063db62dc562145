#pragma once
#include <optional>

#include "engine/motion/Timer.h"
#include "engine/wiring/Container.h"

class GameStateController;
struct Clocks;

// While the board waits for the player, what is worth reaching pulses now and then: talismans, power items
// and pickups in turn. A kind that has nothing on the board passes its turn on.
class GameObjectPulseController : public Bean {
 public:
  void wire(Wiring& wiring) override;
  void postConstruct() override;

  // Taken back by whoever is asked to pulse and finds something.
  bool noTalismanPulse = true, noPowerupPulse = true;

 private:
  Clocks* clocks_ = nullptr;
  GameStateController* state_ = nullptr;
  std::optional<Timer> timer_;
  int kind_ = 0;

  void pulse();
};

#pragma once
#include <optional>

#include "engine/motion/Timer.h"
#include "engine/wiring/Container.h"

class GameDataController;

// Counts the seconds that the player spends in levels, pauses included.
class InPlayTimeController : public Bean {
 public:
  void wire(Wiring& wiring) override;

 private:
  void start();
  void stop();

  GameDataController* player_ = nullptr;
  std::optional<Timer> timer_;
};

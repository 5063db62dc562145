#pragma once
#include <optional>

#include "engine/motion/Timer.h"
#include "engine/wiring/Container.h"

class GameDataController;

// Counts the seconds that the player spends in levels, pauses included, and sees to it that a long level is
// saved about once a minute.
class InPlayTimeController : public Bean {
 public:
  void wire(Wiring& wiring) override;

 private:
  void start();
  void stop();

  GameDataController* player_ = nullptr;
  std::optional<Timer> timer_;
  int secondsUnsaved_ = 0;
};

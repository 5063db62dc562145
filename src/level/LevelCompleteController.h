#pragma once
#include <optional>

#include "engine/motion/Timer.h"
#include "engine/wiring/Container.h"

class GameDataController;
class LastHurrahController;
class PlayModeController;
struct Clocks;

// Declares a level won as soon as nothing that was collected is still on its way to the HUD.
class LevelCompleteController : public Bean {
 public:
  void wire(Wiring& wiring) override;
  void postConstruct() override;

 private:
  Clocks* clocks_ = nullptr;
  GameDataController* player_ = nullptr;
  LastHurrahController* finalSurge_ = nullptr;
  PlayModeController* playMode_ = nullptr;
  std::optional<Timer> poll_;
  int count_ = 0;

  void declareWhenLanded();
};

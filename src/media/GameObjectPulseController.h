#pragma once
#include <optional>

#include "board/GameItem.h"
#include "engine/motion/Timer.h"
#include "engine/wiring/Container.h"

class GameBoardModel;
class GameStateController;
class LevelRun;
struct Clocks;

// While the board waits for the player, what is worth reaching pulses now and then: talismans, power items
// and pickups in turn. A kind that has nothing on the board passes its turn on.
class GameObjectPulseController : public Bean {
 public:
  void wire(Wiring& wiring) override;
  void postConstruct() override;

  // Taken back by whoever is asked to pulse and finds something.
  bool noTalismanPulse = true, noPowerupPulse = true;
  // Lets each thing of a kind pulse, one after the other. False when there is none.
  bool pulseAll(GameItem::Kind kind);

 private:
  Clocks* clocks_ = nullptr;
  GameBoardModel* model_ = nullptr;
  GameStateController* state_ = nullptr;
  LevelRun* run_ = nullptr;
  std::optional<Timer> timer_;
  int kind_ = 0;

  void pulse();
};

#pragma once
#include "engine/wiring/Container.h"

class GameBoardModel;
class LevelRun;
class Random;
struct Clocks;

// The time is up: all that stands on the board jumps a little and falls out of the screen. The grid still
// lists it afterwards, until the level is torn down.
class PiecesFallWhenOutOfTimeCommand : public Command<> {
 public:
  void wire(Wiring& wiring) override;
  void execute() override;

 private:
  Clocks* clocks_ = nullptr;
  GameBoardModel* model_ = nullptr;
  LevelRun* run_ = nullptr;
  Random* random_ = nullptr;
};

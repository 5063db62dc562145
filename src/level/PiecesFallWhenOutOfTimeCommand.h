#pragma once
#include "engine/wiring/Container.h"

class EffectKit;
class GameBoardModel;
class LevelRun;

// The time is up: all that stands on the board jumps a little and falls out of the screen. The grid still
// lists it afterwards, until the level is torn down.
class PiecesFallWhenOutOfTimeCommand : public Command<> {
 public:
  void wire(Wiring& wiring) override;
  void execute() override;

 private:
  EffectKit* effects_ = nullptr;
  GameBoardModel* model_ = nullptr;
  LevelRun* run_ = nullptr;
};

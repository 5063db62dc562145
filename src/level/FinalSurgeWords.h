#pragma once
#include "engine/wiring/Container.h"

class Assets;
class GameBoardMediator;
class LastHurrahController;
class LevelRun;
struct Clocks;

// The words FINAL SURGE fall onto the board, shake and fly apart; then the first special gem fires.
class ShowLastHurrahCommand : public Command<> {
 public:
  void wire(Wiring& wiring) override;
  void execute() override;

 private:
  Assets* assets_ = nullptr;
  Clocks* clocks_ = nullptr;
  GameBoardMediator* board_ = nullptr;
  LastHurrahController* finalSurge_ = nullptr;
  LevelRun* run_ = nullptr;
};

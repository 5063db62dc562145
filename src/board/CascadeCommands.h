#pragma once
#include "engine/wiring/Container.h"

class GameBoardController;
class GameBoardModel;
class GameStateController;
class PlayModeController;

// Gravity, in the grid only: each item belongs into the lowest cell that it can reach. The drop pass follows
// it on display.
class AffectAboveCommand : public Command<> {
 public:
  void wire(Wiring& wiring) override;
  void execute() override;

 private:
  GameBoardModel* model_ = nullptr;
  GameBoardController* controller_ = nullptr;
  GameStateController* state_ = nullptr;
};

// The board has come to rest: items at the exit of their column leave, new runs go, or the turn is over.
class CheckBoardCommand : public Command<> {
 public:
  void wire(Wiring& wiring) override;
  void execute() override;

 private:
  GameBoardModel* model_ = nullptr;
  GameBoardController* controller_ = nullptr;
  GameStateController* state_ = nullptr;
  PlayModeController* playMode_ = nullptr;

  bool releaseExits();
  bool somethingSinks() const;
};

#pragma once
#include "engine/wiring/Container.h"

class GameBoardMediator;
class GameBoardModel;
class GameStateController;
class LevelRun;
class MovePiecesController;
class Random;

// The pieces' entrance: lifted out of sight, they fall into place column after column in one of four orders.
// When the last one has landed the level may begin.
class PiecesBounceInAtStartCommand : public Command<> {
 public:
  void wire(Wiring& wiring) override;
  void execute() override;

 private:
  GameBoardMediator* board_ = nullptr;
  GameBoardModel* model_ = nullptr;
  GameStateController* state_ = nullptr;
  LevelRun* run_ = nullptr;
  MovePiecesController* moves_ = nullptr;
  Random* random_ = nullptr;
};

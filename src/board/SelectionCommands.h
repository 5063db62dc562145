#pragma once
#include "engine/wiring/Container.h"
#include "words/BoardRules.h"

class GameBoardClickLocationController;
class GameBoardController;
class GameBoardModel;
class GameItem;
class GameStateController;

// A tap on a cell: selects a piece, gives it up, or swaps it with the neighbour that is tapped next. While a
// power item is dragged the cell is where it drops.
class GridLocationSelectedCommand : public Command<BoardRules::Place> {
 public:
  void wire(Wiring& wiring) override;
  void execute(const BoardRules::Place& cell) override;

 private:
  GameBoardModel* model_ = nullptr;
  GameBoardController* controller_ = nullptr;
  GameStateController* state_ = nullptr;

  void select(GameItem& piece);
};

// A push: swaps the touched piece with its neighbour in that direction.
class GridLocationPushItemCommand : public Command<BoardRules::Place> {
 public:
  void wire(Wiring& wiring) override;
  void execute(const BoardRules::Place& cell) override;

 private:
  GameBoardModel* model_ = nullptr;
  GameBoardClickLocationController* touches_ = nullptr;
  GameStateController* state_ = nullptr;
};

#pragma once
#include <memory>

#include "engine/wiring/Container.h"
#include "words/BoardRules.h"

class DragController;
class GameBoardClickLocationController;
class GameBoardController;
class GameBoardMediator;
class GameItem;
class GameStateController;
class ItemLights;
class LevelRun;
class MovePiecesController;
class PlayerReports;
class PowerupsController;
class PowerupsUIMediator;
class SpecialPieceAnimationCountController;
struct Clocks;

// The upgrades from which on this power item works on a cell, 0 to 6; `neverWorks` beyond that.
int upgradesNeeded(const GameItem* item, bool cellExists, int powerItem);
// Whether the one in hand, let go over a cell of the grid, is used. The wand needs two different pieces.
bool worksOn(const GameItem* item, BoardRules::Place cell, const GameBoardController& board,
             const PowerupsController& items);

// A power item that works where it was let go.
struct PowerItemBlowVO {
  int powerItem = 0;
  BoardRules::Place cell;
  std::shared_ptr<GameItem> item;  // what lies there, if anything
};

// A finger has come down on a slot: an item leaves it, if there is one and the board takes it.
class PowerupSlotClickedCommand : public Command<int> {
 public:
  void wire(Wiring& wiring) override;
  void execute(const int& slot) override;

 private:
  GameBoardMediator* board_ = nullptr;
  GameStateController* state_ = nullptr;
  PlayerReports* reports_ = nullptr;
  PowerupsController* items_ = nullptr;
  PowerupsUIMediator* slots_ = nullptr;
};

// The item in hand was let go over a cell: it draws back to strike, goes home, or the wand waits for its
// second piece.
class DropPowerupOnBoardCommand : public Command<GameItem*> {
 public:
  void wire(Wiring& wiring) override;
  void execute(GameItem* const& item) override;

 private:
  GameBoardClickLocationController* touches_ = nullptr;
  Clocks* clocks_ = nullptr;
  GameBoardController* controller_ = nullptr;
  DragController* drag_ = nullptr;
  ItemLights* lights_ = nullptr;
  LevelRun* run_ = nullptr;
  PowerupsController* items_ = nullptr;

  void drawBack(const PowerItemBlowVO& blow);
  void choose(GameItem& item);
};

// The blow itself. Until now the item was in the player's hand, and whatever ended the drag gave it back.
class StrikeWithPowerItemCommand : public Command<PowerItemBlowVO> {
 public:
  void wire(Wiring& wiring) override;
  void execute(const PowerItemBlowVO& blow) override;

 private:
  ItemLights* lights_ = nullptr;
  MovePiecesController* moves_ = nullptr;
  SpecialPieceAnimationCountController* count_ = nullptr;

  void strikeWithHammer(const PowerItemBlowVO& blow);
  void breakClasp(GameItem& heart);
  void openBoardIfStill();
};

#pragma once
#include "engine/wiring/Container.h"

class GameBoardClickLocationController;
class GameBoardController;
class GameBoardMediator;
class GameItem;
class GameStateController;
class MovePiecesController;
class PlayerReports;
class PowerupsController;
class PowerupsUIMediator;
class SpecialPieceAnimationCountController;

// What a power item can be let go over.
enum class DropTarget {
  noCell,
  emptyCell,
  held,  // by a closed cage
  snowed,
  tile,  // a shadow or a barrier
  stone,
  surgeStone,
  claspedHeart,
  pickup,
  powerup,
  otherItem,  // a part, a treasure, a shield
  cross,      // Starfire and Orion
  strong,     // Darezido and Rainbow
  iced,
  chained,
  plain,
};
DropTarget dropTargetOf(const GameItem* item, bool cellExists);
// The upgrades from which on this power item works there, 0 to 6; `neverWorks` beyond that.
inline constexpr int neverWorks = 99;
int upgradesNeeded(DropTarget target, int powerItem);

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

// The item in hand was let go over a cell: it strikes, goes home, or the wand waits for its second piece.
class DropPowerupOnBoardCommand : public Command<GameItem*> {
 public:
  void wire(Wiring& wiring) override;
  void execute(GameItem* const& item) override;

 private:
  GameBoardClickLocationController* touches_ = nullptr;
  GameBoardController* controller_ = nullptr;
  GameStateController* state_ = nullptr;
  MovePiecesController* moves_ = nullptr;
  PowerupsController* items_ = nullptr;
  SpecialPieceAnimationCountController* effects_ = nullptr;

  void strikeWithHammer(GameItem& item, DropTarget target);
  void breakClasp(GameItem& heart);
  void explode(GameItem* item);
  void choose(GameItem& item, DropTarget target);
  void openBoardIfStill();
};

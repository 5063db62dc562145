#pragma once
#include <vector>

#include "engine/wiring/Container.h"
#include "specials/CellHit.h"
#include "words/BoardRequests.h"

class GameBoardClickLocationController;
class GameBoardMediator;
class GameBoardModel;
class GameItem;
class ItemLights;
class LevelModeController;
class LevelRun;
class PowerupsController;
class SpecialPieceAnimationCountController;
struct Clocks;

// The cells that a bomb hits: a square around it, less the corners that are too many steps away.
struct BlastShape {
  int reach;  // of the square, to each side
  int steps;  // along columns and rows together

  bool has(int columns, int rows) const;
  // Snow melts in the corners, too. The item may be missing.
  bool hits(const GameItem* item, int columns, int rows) const;
  // Those that the grid has.
  std::vector<BoardRules::Place> cellsAround(BoardRules::Place centre) const;
};
const BlastShape& blastShape(int upgrades);
inline constexpr int waterBombUpgrades = 6;  // for its shape, whatever the player has bought

// A bomb clears the cells around it and throws up what it spares and what lies above.
class Blast : public Bean {
 public:
  void wire(Wiring& wiring) override;

  void explode(BoardRules::Place centre, Hitter by);
  // The number over the blast, unless it has set off gems, which have told theirs.
  void tell(const char* text);

 private:
  CellHit* cellHit_ = nullptr;
  GameBoardClickLocationController* touches_ = nullptr;
  GameBoardMediator* board_ = nullptr;
  GameBoardModel* model_ = nullptr;
  ItemLights* lights_ = nullptr;
  LevelRun* run_ = nullptr;
  PowerupsController* items_ = nullptr;
  SpecialPieceAnimationCountController* count_ = nullptr;

  void hitCell(BoardRules::Place centre, int columns, int rows, Hitter by, const BlastShape& shape);
  void jump(BoardRules::Place cell, double height);
};

class AddBrokenGemPiecesForBombCommand : public Command<AddBrokenGemPiecesVO> {
 public:
  void wire(Wiring& wiring) override;
  void execute(const AddBrokenGemPiecesVO& request) override;

 private:
  Blast* blast_ = nullptr;
  LevelModeController* levelMode_ = nullptr;
};

// It lies on the board and goes off when it is swapped: that swap is its turn.
class AddBrokenGemPiecesForWaterBombCommand : public Command<AddBrokenGemPiecesVO> {
 public:
  void wire(Wiring& wiring) override { wiring.inject(blast_); }
  void execute(const AddBrokenGemPiecesVO& request) override;

 private:
  Blast* blast_ = nullptr;
};

class AnimateBombExplodeCommand : public Command<> {
 public:
  void wire(Wiring& wiring) override { wiring.inject(blast_); }
  void execute() override { blast_->tell("bomb"); }

 private:
  Blast* blast_ = nullptr;
};

class AnimateWaterBombExplode : public Command<> {
 public:
  void wire(Wiring& wiring) override { wiring.inject(blast_); }
  void execute() override { blast_->tell("waterBomb"); }

 private:
  Blast* blast_ = nullptr;
};

// The board trembles under a bomb.
class AnimateBoardShakeForBombCommand : public Command<> {
 public:
  void wire(Wiring& wiring) override;
  void execute() override;

 private:
  Clocks* clocks_ = nullptr;
  GameBoardMediator* board_ = nullptr;
  GameBoardModel* model_ = nullptr;
};

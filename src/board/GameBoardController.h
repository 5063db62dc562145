#pragma once
#include <array>
#include <memory>
#include <vector>

#include "engine/wiring/Container.h"
#include "words/BoardRules.h"

class FlipTile;
class GameBoardMediator;
class GameBoardModel;
class GameItem;
class GameTile;
class HintController;
class PrisonTile;
class Random;

// What all steps of the board share besides the grid: the selected pieces, the floor's tiles, and the search
// for a possible move.
class GameBoardController : public Bean {
 public:
  void wire(Wiring& wiring) override;

  // [column][row]. A cell exists when it has a green tile; the other layers lie on top of it.
  using TileLayer = std::array<std::array<std::shared_ptr<GameTile>, BoardRules::rows>, BoardRules::columns>;
  TileLayer greenTiles, goldTiles, platinumTiles, revealTiles;
  // Which rows of a column have a cell: a bit for each.
  unsigned cellsOf(int column) const;
  // In the order of the level file.
  std::vector<std::shared_ptr<FlipTile>> flipTiles;
  std::vector<std::shared_ptr<PrisonTile>> prisonTiles;
  std::vector<BoardRules::Whirlpool> whirlTiles;  // where each whirlpool takes pieces in and gives them out
  double boardOffsetForSmallerBoards = 0;

  // The pieces of a swap. Writing them only stores them: the events "firstSelectedPiece" and
  // "clearFirstSelectedPiece" show a selection too.
  std::shared_ptr<GameItem> firstSelectedPiece, secondSelectedPiece, secondWandPiece;
  const std::shared_ptr<GameItem>& firstWandPiece() const { return firstWandPiece_; }

  // Offers one of the possible moves as a hint, unless one is there already. False when there is no move.
  bool lookForPossibles();

 private:
  GameBoardModel* model_ = nullptr;
  GameBoardMediator* board_ = nullptr;
  HintController* hints_ = nullptr;
  Random* random_ = nullptr;
  std::shared_ptr<GameItem> firstWandPiece_;

  void selectFirst(GameItem* piece);
  void selectFirstWandPiece(GameItem* piece);
  void clearFirstSelectedPiece();
  void clearSelections();
  void resetLevel();
};

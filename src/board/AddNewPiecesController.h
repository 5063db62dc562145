#pragma once
#include <memory>

#include "engine/wiring/Container.h"

class GameBoardController;
class GameBoardMediator;
class GameBoardModel;
class GameItem;
class GameStateController;
class ItemKit;
class LevelModeController;
class PlayModeController;
class Random;

// Builds the first board of a level, without runs and with a move, and fills the gaps of every cascade from
// above. Some new pieces bring along what the level asks for: surge stones, bonus badges, items of its play
// mode.
class AddNewPiecesController : public Bean {
 public:
  void wire(Wiring& wiring) override;

  // A free plain piece, or null.
  std::shared_ptr<GameItem> randomGameItemWithoutTileBlocker() const;
  // Gives a plain piece a badge, worth what the level says.
  void addBonus(GameItem& piece);

 private:
  GameBoardModel* model_ = nullptr;
  GameBoardController* controller_ = nullptr;
  GameBoardMediator* board_ = nullptr;
  GameStateController* state_ = nullptr;
  LevelModeController* levelMode_ = nullptr;
  PlayModeController* playMode_ = nullptr;
  Random* random_ = nullptr;
  ItemKit* kit_ = nullptr;
  int surgeStoneCurrentCount_ = 0, bonusCurrentCount_ = 0;

  void addGamePiecesAtStart();
  bool buildBoard();
  void placeItemsOfLevel();
  void addNewPieces();
  void seed(GameItem& piece);
  bool happens(int oneIn) const;
};

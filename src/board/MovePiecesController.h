#pragma once
#include <memory>

#include "engine/wiring/Container.h"

class Animation;
class GameBoardController;
class GameBoardModel;
class GameItem;
class GameStateController;
class LevelRun;
struct Clocks;

// The drop pass: lets every item fall that is shown above its cell, and has the board checked when the last
// one has come to rest.
class MovePiecesController : public Bean {
 public:
  void wire(Wiring& wiring) override;

  // Drops that haven't landed yet. While the level starts, the bounce-in counts here.
  int pieceRollCallCount = 0;
  // A cascade has begun, and its pieces are about to fall.
  bool isAboutToMove() const;

 private:
  GameBoardModel* model_ = nullptr;
  GameBoardController* controller_ = nullptr;
  GameStateController* state_ = nullptr;
  LevelRun* run_ = nullptr;
  Clocks* clocks_ = nullptr;
  bool levelAbandoned_ = false;
  bool whirled_ = false;              // a piece of this pass came through a whirlpool
  std::weak_ptr<Animation> pending_;  // the drop that is about to start

  void movePieces();
  void dropAll();
  void dropItem(GameItem& item, double delay);
  void dropCompleteHandler();
};

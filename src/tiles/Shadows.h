#pragma once
#include <memory>
#include <vector>

#include "engine/wiring/Container.h"
#include "words/BoardRules.h"

class EffectKit;
class FloorPlan;
class GameBoardController;
class GameBoardMediator;
class GameBoardModel;
class GameItem;
class GameStateController;
class ItemKit;
class LevelModeController;
class LevelRun;
class Random;
class ShadowTile;

// What shadow takes and wraiths chain: a plain piece that nothing holds and that carries nothing. Snow on it
// doesn't save it.
bool isPrey(const GameItem* item);

// Shadow creeps over the floor, one cell at a time: at the end of turns, and on time levels every ten
// seconds. The oldest tile that has room beside it grows first.
class ShadowTileController : public Bean {
 public:
  void wire(Wiring& wiring) override;

  // Those on the board, the oldest first.
  const std::vector<std::shared_ptr<ShadowTile>>& shadowTiles();

 private:
  EffectKit* effects_ = nullptr;
  FloorPlan* floor_ = nullptr;
  GameBoardController* controller_ = nullptr;
  GameBoardMediator* board_ = nullptr;
  GameBoardModel* model_ = nullptr;
  GameStateController* state_ = nullptr;
  ItemKit* kit_ = nullptr;
  LevelModeController* levelMode_ = nullptr;
  LevelRun* run_ = nullptr;
  Random* random_ = nullptr;

  std::vector<std::shared_ptr<ShadowTile>> tiles_;
  std::vector<BoardRules::Place> lit_;  // cells that shadow never takes
  int spawnCounter_ = 0;                // steps since the last attempt to grow
  bool startsLater_ = false;            // the clock of a time level, when the pause or the tip is over

  void reset();
  void addShadowTiles();
  std::shared_ptr<ShadowTile> makeTile();
  void startTimer();
  void startPending();
  void addRandomShadowTile();
  bool growFrom(const ShadowTile& tile);
  void growInto(BoardRules::Place cell, BoardRules::Place from);
};

#pragma once
#include "engine/display/Clip.h"
#include "engine/display/DisplayContainer.h"
#include "engine/wiring/Container.h"
#include "tiles/TurnCount.h"

class EffectKit;
class FloorPlan;
class GameBoardController;
class GameBoardMediator;
class GameBoardModel;
class HazardStep;
class ItemKit;
class LevelRun;

// A plate on the floor. Every few turns it turns round, and the piece upon it has the opposite colour.
class FlipTile : public DisplayContainer {
 public:
  static constexpr double seconds = 0.5;

  FlipTile(const EffectKit& effects, std::shared_ptr<Clip> plate, int column, int row);

  const int col, row;
  TurnCount turns;

  void appear();
  // From one picture of a piece to another.
  void animateFlipTile(const PictureRef& from, const PictureRef& to);

 private:
  const EffectKit& effects_;
  const std::shared_ptr<Clip> plate_;
  std::shared_ptr<Image> arrows_;  // over the gold or glass that may lie on the plate
};

// The flip tiles' part in the end of a turn. Pieces that have turned may match, so the board is checked; when
// that leads here again, the turn is over.
class FlipTileController : public Bean {
 public:
  void wire(Wiring& wiring) override;

 private:
  EffectKit* effects_ = nullptr;
  FloorPlan* floor_ = nullptr;
  GameBoardController* controller_ = nullptr;
  GameBoardMediator* board_ = nullptr;
  GameBoardModel* model_ = nullptr;
  HazardStep* step_ = nullptr;
  ItemKit* kit_ = nullptr;
  LevelRun* run_ = nullptr;

  void addTiles();
  void flipAllTiles();
  bool flip(FlipTile& tile);
};

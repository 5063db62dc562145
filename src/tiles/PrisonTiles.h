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
class LevelRun;
struct Clocks;

// A cage over a cell. It opens and closes every few turns.
class PrisonTile : public DisplayContainer {
 public:
  static constexpr double seconds = 0.25;

  PrisonTile(const EffectKit& effects, int column, int row, bool isOpen);

  const int col, row;
  TurnCount turns;

  bool prisonOpen() const { return open_; }
  void appear();
  // Its state changes when the bars have come to rest.
  void toggle();

 private:
  const EffectKit& effects_;
  std::shared_ptr<Clip> prisonBars_;  // they slide down in the first half of it, and up in the second
  std::shared_ptr<Image> rim_;
  bool open_;

  void rest();
  void sparkle(double height) const;
};

// What lies in a closed cage can't be moved or matched, doesn't fall and holds what lies above it. The cages'
// part in the end of a turn: pieces sink into what has come free, and when that leads here again, the turn is
// over.
class PrisonTileController : public Bean {
 public:
  void wire(Wiring& wiring) override;

 private:
  Clocks* clocks_ = nullptr;
  EffectKit* effects_ = nullptr;
  FloorPlan* floor_ = nullptr;
  GameBoardController* controller_ = nullptr;
  GameBoardMediator* board_ = nullptr;
  GameBoardModel* model_ = nullptr;
  HazardStep* step_ = nullptr;
  LevelRun* run_ = nullptr;

  void addTiles();
  void lockItems();
  void animatePrisonTiles();
};

#pragma once
#include "engine/wiring/Container.h"

class EffectKit;
class GameBoardController;
class GameBoardModel;
class GameItem;
class ParticleSystemController;
class PlayModeController;

// Ice, chains, snowflakes and stones on pieces: where the level lays them, how surge stones leave the board,
// and the splinters of all that breaks.
class Locks : public Bean {
 public:
  void wire(Wiring& wiring) override;

 private:
  EffectKit* effects_ = nullptr;
  GameBoardController* controller_ = nullptr;
  GameBoardModel* model_ = nullptr;
  ParticleSystemController* particles_ = nullptr;
  PlayModeController* playMode_ = nullptr;

  void addTileBlockers();
  void removeTileBlock();
  void dropStone(const GameItem& piece) const;
};

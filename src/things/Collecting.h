#pragma once
#include "board/GameItem.h"
#include "engine/wiring/Container.h"

class EffectKit;
class GameBoardController;
class GameBoardMediator;
class GameBoardModel;
class GameObjectPulseController;
class LevelRun;
class ParticleSystemController;
class PlayModeController;
class VerticalTimerMediator;

// Sends on their way the things that have reached the foot of their columns, and the badges of pieces that
// were matched.
class Collecting : public Bean {
 public:
  void wire(Wiring& wiring) override;

 private:
  EffectKit* effects_ = nullptr;
  GameBoardController* controller_ = nullptr;
  GameBoardMediator* board_ = nullptr;
  GameBoardModel* model_ = nullptr;
  GameObjectPulseController* pulses_ = nullptr;
  LevelRun* run_ = nullptr;
  ParticleSystemController* particles_ = nullptr;
  PlayModeController* playMode_ = nullptr;
  VerticalTimerMediator* meter_ = nullptr;

  void collect(GameItem::Kind kind);
  void flyOff(GameItem& thing);
  void drop(const GameItem& claspedHeart);
  void flyToMeter(const std::shared_ptr<PieceTimeBonus>& badge);
  void flyToPool(const std::shared_ptr<PieceTurnBonus>& badge);
};

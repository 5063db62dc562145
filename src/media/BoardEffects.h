#pragma once
#include "engine/display/Geometry.h"
#include "media/EffectKit.h"
#include "words/EffectRequests.h"

class GameItem;
class ParticleSystemController;

// Short lights over the board, each on its own event. Nothing waits for them.

// Two stars of light that turn against each other, over a piece that was hit.
class AnimateGemBurstCommand : public EffectCommand<GameItem*> {
 public:
  void execute(GameItem* const& item) override;
};
// The same with a halo, over a cell that is given by its top left corner.
class AnimateLightBurstOverObjectCommand : public EffectCommand<Point> {
 public:
  void execute(const Point& corner) override;
};
// Four snowflakes fly apart.
class AnimateSnowOverObjectCommand : public EffectCommand<Point> {
 public:
  void execute(const Point& corner) override;
};
// Glare, flare and core behind a big number.
class AnimateBurstCommand : public EffectCommand<BurstVO> {
 public:
  void execute(const BurstVO& burst) override;
};
class AnimateGoblinBombExplodeCommand : public EffectCommand<GameItem*> {
 public:
  void execute(GameItem* const& bomb) override;
};

// Throws splinters from the middle of a piece. Whether the player wants to see any is the sender's question.
class CreateParticlesForCrackedPieceCommand : public EffectCommand<CrackedPieceVO> {
 public:
  void wire(Wiring& wiring) override;
  void execute(const CrackedPieceVO& cracked) override;

 private:
  ParticleSystemController* particles_ = nullptr;
};

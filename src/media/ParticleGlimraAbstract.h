#pragma once
#include "engine/display/DisplayContainer.h"

// The kinds of pooled particles: splinters of what breaks on the board.
enum class ParticleKind {
  ParticleShieldFrag,
  ParticleChainFrag,
  ParticleIceFrag,
  ParticleHeartClaspFrag,
  ParticleSurgeStoneFrag,
  ParticleStoneBlockFrag,
  ParticleGemBlueFrag,
  ParticleGemGreenFrag,
  ParticleGemOrangeFrag,
  ParticleGemPurpleFrag,
  ParticleGemRedFrag,
  ParticleGemWhiteFrag,
  ParticleGemYellowFrag,
  none,  // belongs to no pool
};

// Something small that moves a little in each step of play until its life is over. Whoever wants one takes it
// from its pool, calls `setValues`, adds it to a layer and hands it to the ParticleSystemController, which
// also gives it back.
class ParticleGlimraAbstract : public DisplayContainer {
 public:
  explicit ParticleGlimraAbstract(ParticleKind kindOfPool = ParticleKind::none) : kind(kindOfPool) {
    touchable = false;
  }

  const ParticleKind kind;

  // Places it for a new life.
  virtual void setValues(double x, double y) = 0;
  // One step; false when it is over.
  virtual bool update() = 0;
};

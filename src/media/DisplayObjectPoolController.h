#pragma once
#include <memory>
#include <vector>

#include "engine/wiring/Container.h"
#include "media/DisplayObjectPoolGlimra.h"

class EffectKit;
class ParticleSystemController;

// The pools of the level in play, one for each kind of particle; between levels there are none.
class DisplayObjectPoolController : public Bean {
 public:
  void wire(Wiring& wiring) override;

  // Null while no level is loaded.
  std::shared_ptr<ParticleGlimraAbstract> getParticle(ParticleKind kind);
  // One that has no pool ends.
  void returnDisplayObject(std::shared_ptr<ParticleGlimraAbstract> object);

  // Null when there is none.
  DisplayObjectPoolGlimra* pool(ParticleKind kind);

 private:
  EffectKit* effects_ = nullptr;
  ParticleSystemController* particles_ = nullptr;
  std::vector<DisplayObjectPoolGlimra> pools_;  // by kind

  void createParticlesForLevel();
};

#pragma once
#include <memory>
#include <vector>

#include "engine/wiring/Container.h"
#include "media/ParticleGlimraAbstract.h"

class DisplayObjectPoolController;

// The particles that move on the board now.
class ParticleSystemController : public Bean {
 public:
  void wire(Wiring& wiring) override;

  // The player's choice of visual effects. Who breaks something asks for splinters only while it is on.
  bool CORE_PARTICLES_ENABLED = true;

  // The particle's last step takes it off the display and gives it back.
  void addParticleToSystem(std::shared_ptr<ParticleGlimraAbstract> particle) {
    live_.push_back(std::move(particle));
  }
  // Throws splinters from a place in a layer.
  void scatter(ParticleKind kind, int count, DisplayContainer& layer, Point place);
  // One step of play.
  void update();

  // What a piece with this type code breaks into; `none` for most board items.
  static ParticleKind resolveParticleClassFromGemType(int type);

 private:
  DisplayObjectPoolController* pools_ = nullptr;
  std::vector<std::shared_ptr<ParticleGlimraAbstract>> live_;

  void release(std::shared_ptr<ParticleGlimraAbstract> particle);
  void levelTeardown();
};

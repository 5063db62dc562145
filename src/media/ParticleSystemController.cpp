#include "media/ParticleSystemController.h"

#include <utility>

#include "media/DisplayObjectPoolController.h"
#include "player/GlobalPrefsModel.h"
#include "words/GameEvent.h"
#include "words/SystemEvent.h"

void ParticleSystemController::wire(Wiring& wiring) {
  wiring.inject(pools_);
  wiring.on(GameEvent::LEVEL_TEARDOWN, this, &ParticleSystemController::levelTeardown);
  wiring.on(GameEvent::TOGGLE_VISUAL_FX, [this](bool on) { CORE_PARTICLES_ENABLED = on; });
  wiring.on(SystemEvent::GLOBAL_PREFS_LOADED,
            [this](const GlobalPrefsModel& preferences) { CORE_PARTICLES_ENABLED = preferences.visualFxOn; });
}

void ParticleSystemController::scatter(ParticleKind kind, int count, DisplayContainer& layer, Point place) {
  for (int i = 0; i < count; ++i) {
    auto splinter = pools_->getParticle(kind);
    if (!splinter) return;
    splinter->setValues(place.x, place.y);
    layer.addChild(splinter);
    addParticleToSystem(std::move(splinter));
  }
}

void ParticleSystemController::update() {
  for (std::size_t i = live_.size(); i-- > 0;) {
    if (live_[i]->update()) continue;
    release(std::move(live_[i]));
    live_.erase(live_.begin() + static_cast<std::ptrdiff_t>(i));
  }
}

void ParticleSystemController::levelTeardown() {
  for (auto& particle : std::exchange(live_, {})) release(std::move(particle));
}

void ParticleSystemController::release(std::shared_ptr<ParticleGlimraAbstract> particle) {
  particle->removeFromParent();
  pools_->returnDisplayObject(std::move(particle));
}

ParticleKind ParticleSystemController::resolveParticleClassFromGemType(int type) {
  switch (type) {
    case 2:
      return ParticleKind::ParticleGemBlueFrag;
    case 3:
      return ParticleKind::ParticleGemGreenFrag;
    case 4:
      return ParticleKind::ParticleGemPurpleFrag;
    case 5:
      return ParticleKind::ParticleGemRedFrag;
    case 6:
      return ParticleKind::ParticleGemWhiteFrag;
    case 7:
      return ParticleKind::ParticleGemYellowFrag;
    case 8:
      return ParticleKind::ParticleGemOrangeFrag;
    case 22:
      return ParticleKind::ParticleHeartClaspFrag;
    case 150:
      return ParticleKind::ParticleSurgeStoneFrag;
    case 250:
      return ParticleKind::ParticleStoneBlockFrag;
    default:
      return ParticleKind::none;
  }
}

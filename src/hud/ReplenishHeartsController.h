#pragma once
#include <functional>
#include <memory>

#include "engine/wiring/Container.h"
#include "media/StarBurst.h"

class DisplayContainer;
class EffectKit;
class GameDataController;
class HudMediator;
class LevelRun;
class ParticleSystemController;

// The ways in which hearts come to the player during a level: three at once for a tenth of the score when
// there was none left, or one for many points. The refill only shows what whoever asked for it then has done
// to the record.
class ReplenishHeartsController : public Bean {
 public:
  void wire(Wiring& wiring) override;

 private:
  EffectKit* effects_ = nullptr;
  ParticleSystemController* particles_ = nullptr;
  GameDataController* player_ = nullptr;
  HudMediator* hud_ = nullptr;
  LevelRun* run_ = nullptr;

  // The price, counted down on the HUD.
  int scoreAtStart_ = 0, price_ = 0, taken_ = 0, steps_ = 0;

  void startReplenishLifeSequence();
  void countDown();
  void dropDigit();
  void flyThreeHearts();
  void animatePlusOneHeart();
  void dropSurplusHeart();
  std::shared_ptr<DisplayContainer> addHeartLayer();
  void flyHeart(const std::shared_ptr<DisplayContainer>& layer, double delay, double endScale,
                const StarBurst::Style& stars, std::function<void()> landed);
};

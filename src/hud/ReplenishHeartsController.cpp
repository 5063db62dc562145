#include "hud/ReplenishHeartsController.h"

#include <algorithm>

#include "board/GameBoardView.h"
#include "engine/assets/Assets.h"
#include "engine/display/Image.h"
#include "engine/text/BitmapText.h"
#include "hud/HudMediator.h"
#include "hud/HudView.h"
#include "media/EffectKit.h"
#include "media/ParticleSystemController.h"
#include "media/SimpleParticle.h"
#include "play/LevelRun.h"
#include "player/GameDataController.h"
#include "words/Constants.h"
#include "words/GameEvent.h"
#include "words/GlimraUtils.h"
#include "words/SoundEvent.h"

namespace {
constexpr int heartsForScore = 3;
constexpr int stepsToADigit = 5;
constexpr Rectangle heartWindow{0, 0, 800, 715};  // hearts rise into it from below
constexpr Point heartsBegin{630, 725}, livesCounter{144, 55};
constexpr Point burst{165, 80};  // on the heart that holds the number
constexpr char heartPicture[] = "GB_PickUpsHeart/Heart_0000";
}  // namespace

void ReplenishHeartsController::wire(Wiring& wiring) {
  wiring.inject(hud_);
  wiring.inject(effects_);
  wiring.inject(particles_);
  wiring.inject(player_);
  wiring.inject(run_);
  using Self = ReplenishHeartsController;
  wiring.on(GameEvent::START_REPLENISH_HEARTS_SEQUENCE, this, &Self::startReplenishLifeSequence);
  wiring.on(GameEvent::ANIMATE_ADD_ONE_HEART, this, &Self::animatePlusOneHeart);
  wiring.on(GameEvent::ANIMATE_MAX_LIFE_HEART_DROP, this, &Self::dropSurplusHeart);
}

// ---- Three hearts for a tenth of the score ----

void ReplenishHeartsController::startReplenishLifeSequence() {
  scoreAtStart_ = player_->playerData->playerScore;
  price_ = scoreAtStart_ / 10;
  taken_ = steps_ = 0;
  send(SoundEvent::PLAY_SOUND_FX, SoundEvent::FX_NUMBERS_DROP);
  HudView* hud = hud_->view();
  if (!hud) return flyThreeHearts();
  hud->lblMen->setText("0");
  hud->on(DisplayEvent::STEP, this, &ReplenishHeartsController::countDown);
}

void ReplenishHeartsController::countDown() {
  HudView& hud = *hud_->view();
  const bool paid = taken_ >= price_;
  if (!paid) taken_ += std::max(1, price_ / 50);
  const int left = paid ? static_cast<int>(scoreAtStart_ * 9LL / 10) : scoreAtStart_ - taken_;
  if (price_ > 0) hud.lblScoreGlobal->setText(GlimraUtils::commafyNumberToString(left));
  if (paid) {
    hud.off(DisplayEvent::STEP, this);
    flyThreeHearts();
  } else if (++steps_ % stepsToADigit == 0) {
    dropDigit();
  }
}

// One of the digits that the score loses tumbles off the screen.
void ReplenishHeartsController::dropDigit() {
  if (!effects_->board()) return;
  auto digit = make<Image>(
      effects_->assets().picture("VFX_NumberDrop/000" + std::to_string(effects_->random.below(9))));
  const int step = effects_->random.below(5) + 2;
  digit->touchable = false;
  digit->setScale(0.5);
  digit->moveTo(80 + 2 * step * step, 100 + step);
  effects_->board()->nonOffsetParticleContainer->addChild(digit);
  tween(effects_->clocks().global, digit, 1, Ease::cubicIn)
      ->moveTo(static_cast<int>(digit->x + effects_->random.next() * 20 - 10), Constants::stageHeight + 32)
      .to(Property::rotation, effects_->random.below(60) - 30)
      .scaleTo(2)
      .fadeTo(0.25)
      .onComplete([digit = digit.get()] { digit->dispose(); });
}

void ReplenishHeartsController::flyThreeHearts() {
  const auto layer = addHeartLayer();
  for (int heart = 1; heart <= heartsForScore; ++heart)
    flyHeart(layer, heart - 1, 0.75, StarBurst::StarBurstReplenishParticle, [this, heart] {
      if (HudView* hud = hud_->view()) hud->lblMen->setText(std::to_string(heart));
    });
  effects_->clocks().global.delay(heartsForScore - 1 + 1.5 + 1.2, [this, layer] {
    layer->dispose();
    send(GameEvent::REPLENISH_HEARTS_COMPLETE);
  });
}

// ---- One heart ----

void ReplenishHeartsController::animatePlusOneHeart() {
  if (!hud_->view()) return;  // earned by a win that is filed as the player comes back
  const auto layer = addHeartLayer();
  flyHeart(layer, 0, 0.5, StarBurst::StarBurstParticle, [this, layer] {
    layer->dispose();
    send(GameEvent::ANIMATE_MAX_LIFE_HEART_DROP);  // looks at the lives before
    send(GameEvent::UPDATE_MEN, 1);
    send(GameEvent::AWARD_PLAYER_HEART);
  });
}

// The counter is full already: the heart falls off it.
void ReplenishHeartsController::dropSurplusHeart() {
  if (player_->playerData->playerLives != Constants::MAX_PLAYER_LIVES || !effects_->board()) return;
  auto heart =
      make<SimpleParticle>(make<Image>(effects_->assets().picture(heartPicture)), SimpleParticle::fallsOff());
  heart->moveTo(136, 55);
  effects_->board()->nonOffsetParticleContainer->addChild(heart);
  particles_->addParticleToSystem(heart);
  send(SoundEvent::PLAY_SOUND_FX, SoundEvent::FX_HEART_FALL);
}

// ---- Flights ----

std::shared_ptr<DisplayContainer> ReplenishHeartsController::addHeartLayer() {
  auto layer = make<DisplayContainer>();
  layer->touchable = false;
  layer->clip = heartWindow;
  if (effects_->board()) effects_->board()->nonOffsetParticleContainer->addChild(layer);
  return layer;
}

void ReplenishHeartsController::flyHeart(const std::shared_ptr<DisplayContainer>& layer, double delay,
                                         double endScale, const StarBurst::Style& stars,
                                         std::function<void()> landed) {
  auto heart = make<Image>(effects_->assets().picture(heartPicture));
  heart->setScale(1.5);
  heart->moveTo(heartsBegin.x, heartsBegin.y);
  layer->addChild(heart);
  tween(effects_->clocks().path, heart, 1.5, Ease::quadInOut)
      ->along(Path::bent({{600, 200}, {300, 450}, livesCounter}))
      .delay(delay)
      .onStart([this] { send(SoundEvent::PLAY_SOUND_FX, SoundEvent::FX_PICK_UP_FLY); });
  tween(effects_->clocks().global, heart, 0.5)->scaleTo(endScale).delay(delay + 1);
  run_->delay(effects_->clocks().global, delay + 1.5, [this, heart, &stars, landed = std::move(landed)] {
    send(SoundEvent::PLAY_SOUND_FX, SoundEvent::FX_PICK_UP_STARBURST);
    heart->dispose();
    if (GameBoardView* board = effects_->board())
      StarBurst::add(*effects_, *board->nonOffsetParticleContainer, burst, stars, StarBurst::PURPLE);
    landed();
  });
}

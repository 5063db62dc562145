#include "media/GameObjectAnimator.h"

#include "level/LevelRun.h"
#include "media/EffectKit.h"
#include "media/StarBurst.h"
#include "words/GameEvent.h"
#include "words/GameTimerEvent.h"
#include "words/SoundEvent.h"
#include "words/StatsEvent.h"

// Every pickup swells on its way up and shrinks into its counter. Places are on the stage.
struct PickupFlight {
  struct Size {
    double begin, end, scale;
  };
  Size sizes[3];  // the first at even speed, the others slow down; the last may be missing
  bool holdsLevel;
  const char* star;
  Point burst;
  void (*pay)(GameObjectAnimator& flight);
};

namespace {
constexpr double seconds = 4;

constexpr PickupFlight coin{{{0.5, 2, 1.75}, {2, 3.5, 1}, {3.5, 4, 0.75}},
                            true,
                            StarBurst::YELLOW,
                            {165, 140},
                            [](GameObjectAnimator& flight) { flight.bubble(GameEvent::UPDATE_GOLD, 20); }};
constexpr PickupFlight score{
    {{0.5, 2, 1.75}, {2, 4, 0.75}}, true, StarBurst::YELLOW, {166, 168}, [](GameObjectAnimator& flight) {
      flight.bubble(GameEvent::UPDATE_SCORE, 1000);
    }};
constexpr PickupFlight bag{
    {{0.5, 2, 1.75}, {2.5, 4, 0.75}}, true, StarBurst::YELLOW, {166, 144}, [](GameObjectAnimator& flight) {
      flight.bubble(StatsEvent::BAGS_OF_GOLD);
      flight.bubble(GameEvent::UPDATE_GOLD, 10);
    }};
constexpr PickupFlight heart{
    {{0.5, 2, 1.75}, {2.5, 3.9, 0.75}}, true, StarBurst::PURPLE, {166, 78}, [](GameObjectAnimator& flight) {
      flight.bubble(StatsEvent::HEARTS_OF_VALIANCE);
      flight.bubble(GameEvent::ANIMATE_MAX_LIFE_HEART_DROP);  // looks at the lives before
      flight.bubble(GameEvent::UPDATE_MEN, 1);
    }};
constexpr PickupFlight amphora{
    {{0.5, 2, 1.75}, {2.5, 4, 1.3}}, false, StarBurst::YELLOW, {275, 135}, [](GameObjectAnimator& flight) {
      flight.bubble(GameEvent::ADD_AMPHORA_CHARGES_FROM_BOARD, 1);
    }};
constexpr PickupFlight timeGlass{
    {{0.5, 2, 1.75}, {2.5, 4, 0.75}}, false, StarBurst::PURPLE, {}, [](GameObjectAnimator& flight) {
      flight.bubble(StatsEvent::HOUR_GLASSES);
      flight.bubble(GameTimerEvent::TIME_BONUS_OR_PENALTY, 60);
    }};
}  // namespace

GameObjectAnimator::GameObjectAnimator(const EffectKit& kit, LevelRun& run, std::shared_ptr<Clip> clip)
    : kit_(kit), run_(run), clip_(std::move(clip)) {
  touchable = false;
  addChild(clip_);
}

void GameObjectAnimator::pickupGoldCoinFliesToHud() {
  clip_->play();
  kit_.clocks().game.add(*clip_);
  fly(coin, parent()->fromStage({145, 124}));
}

void GameObjectAnimator::pickupScoreFliesToHud() {
  fly(score, parent()->fromStage({166, 168}));
  centerPivot();
  run_.tween(kit_.clocks().game, shared_from_this(), 3.9)->to(Property::rotation, 360);
}

void GameObjectAnimator::goldBagFliesToHud() {
  fly(bag, parent()->fromStage({144, 122}));
}

void GameObjectAnimator::heartWithoutClaspFliesToHud() {
  clip_->setFrame(0);
  fly(heart, parent()->fromStage({144, 55}));
}

void GameObjectAnimator::amphoraFliesToHud() {
  fly(amphora, parent()->fromStage({225, 101}));
}

void GameObjectAnimator::timeGlassFliesToMeter(Point surface) {
  const Point end = parent()->fromStage(surface);
  fly(timeGlass, {end.x - width() / 2 + 5, end.y - height()});
}

void GameObjectAnimator::fly(const PickupFlight& flight, Point end) {
  if (flight.holdsLevel) bubble(GameEvent::UPDATE_LEVEL_COMPLETE_ANIMATION_COUNT, 1);
  const auto self = shared_from_this();
  run_.tween(kit_.clocks().path, self, seconds, Ease::cubicInOut)
      ->along(Path::through({{x - 50, y - 175}, {x - 175, y - 50}, end}))
      .onComplete([this, &flight] { land(flight); });
  Easing easing = Ease::linear;
  for (const auto& size : flight.sizes) {
    if (size.scale > 0)
      run_.tween(kit_.clocks().game, self, size.end - size.begin, easing)
          ->delay(size.begin)
          .scaleTo(size.scale);
    easing = Ease::cubicOut;
  }
  bubble(SoundEvent::PLAY_SOUND_FX, SoundEvent::FX_PICK_UP_FLY);
}

void GameObjectAnimator::land(const PickupFlight& flight) {
  if (!stage()) return;  // its board is gone: it pays nobody
  if (flight.holdsLevel) bubble(GameEvent::UPDATE_LEVEL_COMPLETE_ANIMATION_COUNT, -1);
  const Point burst = &flight == &timeGlass ? Point{x + width() / 2 + 5, y + height() / 2}
                                            : parent()->fromStage(flight.burst);
  StarBurst::add(kit_, *parent(), burst, StarBurst::StarBurstParticle, flight.star);
  bubble(SoundEvent::PLAY_SOUND_FX, SoundEvent::FX_PICK_UP_STARBURST);
  flight.pay(*this);
  dispose();
}

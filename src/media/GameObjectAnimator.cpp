#include "media/GameObjectAnimator.h"

#include "level/LevelRun.h"
#include "media/EffectKit.h"
#include "media/StarBurst.h"
#include "words/GameEvent.h"
#include "words/GameTimerEvent.h"
#include "words/SoundEvent.h"
#include "words/StatsEvent.h"
#include "words/TreasureEvent.h"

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
constexpr double seconds = 4, poolSeconds = 2;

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

void GameObjectAnimator::collectItemFliesToSurgePool(const char* treasure) {
  clip_->centerPivot();
  run_.tween(kit_.clocks().path, clip_, poolSeconds, Ease::quadIn)->to(Property::rotation, 75);
  sink(true, SoundEvent::FX_TALISMAN_FLY,
       [this, treasure] { bubble(GameModeEvent::UPDATE_COLLECT_COUNT, treasure); });
  bubble(GameModeEvent::DECREMENT_COLLECT_ITEM_ANIMATION_COUNT);
}

void GameObjectAnimator::sink(bool holdsLevel, const char* sound, std::function<void()> pay) {
  if (holdsLevel) bubble(GameEvent::UPDATE_LEVEL_COMPLETE_ANIMATION_COUNT, 1);
  AnimationClock& clock = kit_.clocks().path;
  const Point pool = parent()->fromStage({630, 650});
  run_.tween(clock, shared_from_this(), poolSeconds, Ease::quadInOut)
      ->along(Path::bent({{x - 25, y + 50}, {x - 50, y - 50}, {x - 25, y - 125}, {x + 50, y}, pool}))
      .onComplete([this, holdsLevel, pay = std::move(pay)] {
        if (!stage()) return;  // its board is gone: it pays nobody
        if (holdsLevel) bubble(GameEvent::UPDATE_LEVEL_COMPLETE_ANIMATION_COUNT, -1);
        pay();
        bubble(SoundEvent::PLAY_SOUND_FX, SoundEvent::FX_TURNDROP);
        bubble(GameEvent::ANIMATE_SURGE_POOL_GRID_SPLASH);
        dispose();
      });
  run_.tween(clock, clip_, 0.5, Ease::quadInOut)->delay(poolSeconds - 0.5).scaleTo(0.25).fadeTo(0.2);
  bubble(SoundEvent::PLAY_SOUND_FX, sound);
}

void GameObjectAnimator::talFliesToHud(Point finish, std::function<void()> landed) {
  revealFliesToHud(finish, 0, 1, std::move(landed));
}

void GameObjectAnimator::revealFliesToHud(Point finish, double rotation, double scale,
                                          std::function<void()> landed) {
  constexpr double half = 1.25;
  bubble(GameEvent::UPDATE_LEVEL_COMPLETE_ANIMATION_COUNT, 1);
  AnimationClock& clock = kit_.clocks().path;
  run_.tween(clock, shared_from_this(), 2 * half, Ease::quadInOut)
      ->along(Path::bent({{x + 25, y - 50}, {x - 50, y - 100}, {58, 185}, finish}))
      .onComplete([this, landed = std::move(landed)] {
        if (!stage()) return;  // its board is gone
        bubble(GameEvent::UPDATE_LEVEL_COMPLETE_ANIMATION_COUNT, -1);
        bubble(SoundEvent::PLAY_SOUND_FX, SoundEvent::FX_TALISMAN_LAND);
        landed();
      });
  run_.tween(clock, clip_, half, Ease::quadInOut)->to(Property::rotation, -15);
  run_.tween(clock, clip_, half, Ease::quadInOut)
      ->delay(half)
      .scaleTo(scale)
      .to(Property::rotation, rotation)
      .moveTo(0, 0);
  bubble(SoundEvent::PLAY_SOUND_FX, SoundEvent::FX_TALISMAN_FLY);
}

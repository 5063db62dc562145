#include "surge/SurgePoolGridMediator.h"

#include <vector>

#include "engine/Random.h"
#include "media/EffectKit.h"
#include "media/ParticleSystemController.h"
#include "media/SimpleParticle.h"
#include "play/LevelRun.h"
#include "player/GameDataController.h"
#include "player/GlobalPrefsModel.h"
#include "surge/SurgePoolGridView.h"
#include "words/GameEvent.h"
#include "words/PoolEvent.h"
#include "words/ViewStateEvent.h"

namespace {
// The ways to tremble, in pixels from where the basin stands.
const std::vector<Point> tremors[] = {
    {{0, -.5},
     {0, .5},
     {.5, 0},
     {-.5, 0},
     {0, -.4},
     {0, .4},
     {.4, 0},
     {-.4, 0},
     {0, -.2},
     {0, .2},
     {.2, 0},
     {-.2, 0},
     {0, 0}},
    {{-.5, 0},
     {.5, 0},
     {0, .5},
     {0, -.5},
     {-.4, 0},
     {.4, 0},
     {0, .4},
     {0, -.4},
     {-.2, 0},
     {.2, 0},
     {0, .2},
     {0, -.2},
     {0, 0}},
    {{0, .5},
     {0, -.5},
     {.5, 0},
     {-.5, 0},
     {0, .4},
     {0, -.4},
     {.4, 0},
     {-.4, 0},
     {0, .2},
     {0, -.2},
     {.2, 0},
     {-.2, 0},
     {0, 0}},
    {{0, -.5}, {0, .5}, {-.5, 0}, {.5, 0}, {-.5, 0}, {.5, 0}, {0, 0}},
};
}  // namespace

void SurgePoolGridMediator::wire(Wiring& wiring) {
  using Self = SurgePoolGridMediator;
  wiring.inject(clocks_);
  wiring.inject(effects_);
  wiring.inject(player_);
  wiring.inject(preferences_);
  wiring.inject(particles_);
  wiring.inject(run_);
  wiring.inject(random_);
  wiring.view(this, &Self::viewAdded, &Self::viewRemoved);
  wiring.on(GameEvent::TOGGLE_VISUAL_FX, this, &Self::toggleVisualFx);
  wiring.on(GameEvent::ANIMATE_SURGE_POOL_GRID_SPLASH, this, &Self::splash);
  wiring.on(PoolEvent::GEM_SINKS, this, &Self::swallow);
  wiring.on(GameEvent::ANIMATE_SURGE_POOL_SHAKING, this, &Self::shake);
}

void SurgePoolGridMediator::viewAdded(SurgePoolGridView& pool) {
  view_ = &pool;
  pool.water->visible = !player_->playerData->isNightTime;
  toggleVisualFx(preferences_->visualFxOn && effects_->watched);
}

void SurgePoolGridMediator::toggleVisualFx(bool on) {
  if (!view_) return;
  for (Clip* clip : {view_->water.get(), view_->fountain.get()})
    if (on)
      clocks_->game.add(*clip);
    else
      clip->stop();
}

void SurgePoolGridMediator::splash() {
  if (!view_ || view_->splash->isPlaying()) return;
  Clip& clip = *view_->splash;
  clip.onComplete = [&clip] {
    clip.stop();
    clip.rewind();
  };
  clip.play();
  clocks_->game.add(clip);
}

// A ring spreads, a jet leaps up, and drops fly off it.
void SurgePoolGridMediator::swallow(double x) {
  if (!view_ || !effects_->watched || !particles_->CORE_PARTICLES_ENABLED) return;
  constexpr double far = 138;  // the far half of the water: the jets stay behind the number of moves
  const Point place{x - view_->basin->x, far + 6 * effects_->random.next()};
  AnimationClock& clock = clocks_->game;
  DisplayContainer& surface = *view_->surface;

  auto ring = effects_->picture("SP_Grid/Ring_0000");
  ring->setScale(0.15);
  EffectKit::put(ring, surface, place);
  tween(clock, ring, 0.7, Ease::cubicOut)->scaleTo(1);
  EffectKit::endWith(tween(clock, ring, 0.4)->delay(0.3).fadeTo(0));

  auto jet = effects_->picture("SP_Grid/Jet_0000");
  jet->setPivot(jet->pivotX, 2 * jet->pivotY);
  jet->scaleY = 0.1;
  EffectKit::put(jet, surface, place);
  const double high = 0.7 + 0.5 * effects_->random.next();
  tween(clock, jet, 0.13, Ease::cubicOut)->to(Property::scaleY, high);
  EffectKit::endWith(tween(clock, jet, 0.22, Ease::quadIn)->delay(0.13).to(Property::scaleY, 0));

  constexpr int drops = 5;
  for (int i = 0; i < drops; ++i) {
    const double up = -5 - 3 * effects_->random.next(), gravity = 0.45;
    auto drop =
        make<SimpleParticle>(effects_->picture("SP_Grid/Drop_0000"),
                             SimpleParticle::Motion{.lifespan = static_cast<int>(-2 * up / gravity),
                                                    .xVel = (i - 2) * 0.8 + effects_->random.next() - 0.5,
                                                    .yVel = up,
                                                    .gravity = gravity,
                                                    .autoRotate = true});
    drop->setScale(0.6 + 0.5 * effects_->random.next());
    EffectKit::put(drop, surface, place);
    particles_->addParticleToSystem(std::move(drop));
  }
}

void SurgePoolGridMediator::shake() {
  if (!view_) return;
  std::vector<Point> way = tremors[random_->below(std::size(tremors))];
  for (Point& point : way) {
    point.x += view_->basin->x;
    point.y += view_->basin->y;
  }
  run_->tween(clocks_->path, view_->basin, 1)->along(Path::through(way)).onComplete([this] {
    send(ViewStateEvent::VIEW_ANIMATION_COMPLETE);
  });
}

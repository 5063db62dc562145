#include "surge/SurgePoolGridMediator.h"

#include <vector>

#include "engine/Random.h"
#include "level/LevelRun.h"
#include "media/EffectKit.h"
#include "player/GameDataController.h"
#include "player/GlobalPrefsModel.h"
#include "surge/SurgePoolGridView.h"
#include "words/GameEvent.h"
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
  wiring.inject(kit_);
  wiring.inject(player_);
  wiring.inject(preferences_);
  wiring.inject(run_);
  wiring.inject(random_);
  wiring.view(this, &Self::viewAdded, &Self::viewRemoved);
  wiring.on(GameEvent::TOGGLE_VISUAL_FX, this, &Self::toggleVisualFx);
  wiring.on(GameEvent::ANIMATE_SURGE_POOL_GRID_SPLASH, this, &Self::splash);
  wiring.on(GameEvent::ANIMATE_SURGE_POOL_SHAKING, this, &Self::shake);
}

void SurgePoolGridMediator::viewAdded(SurgePoolGridView& pool) {
  view_ = &pool;
  pool.water->visible = !player_->playerData->isNightTime;
  toggleVisualFx(preferences_->visualFxOn && kit_->watched);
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

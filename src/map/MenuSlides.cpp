#include "map/MenuSlides.h"

#include "engine/motion/Clocks.h"
#include "engine/motion/Tween.h"
#include "engine/ui/Button.h"
#include "map/LevelSelectMapMediator.h"
#include "map/LevelSelectMapView.h"
#include "map/MenuBar.h"
#include "player/GameDataController.h"
#include "words/Constants.h"

void AnimateLevelSelectMenus::wire(Wiring& wiring) {
  wiring.inject(clocks_);
  wiring.inject(player_);
  wiring.inject(map_);
  wiring.inject(menuBar_);
}

void AnimateLevelSelectMenus::slide(bool in) {
  const auto map = map_->view();
  const auto bar = menuBar_->view();
  if (!map || !bar) return;
  AnimationClock& clock = clocks_->global;
  const double turns = in ? 0.2 : 0.25, ends = 0.45;

  // These swing a little towards the middle of the screen first, or at last.
  const auto swing = [&](DisplayObject& piece, double inwards, double rest, double away) -> Tween& {
    tween(clock, piece, turns)->to(Property::y, inwards);
    return tween(clock, piece, ends - turns)->delay(turns).to(Property::y, in ? rest : away);
  };
  Tween& last = swing(*bar->hGroup, 670, 680, 800);
  if (in) last.onComplete([view = map.get()] { view->touchable = true; });
  for (const auto& panel : {map->hearts, map->gold, map->discs, map->keys}) swing(*panel.sprite, 15, 5, -100);

  const auto slip = [&](DisplayObject& piece, double rest, double away) {
    tween(clock, piece, 0.2)->delay(0.25).to(Property::x, in ? rest : away);
  };
  slip(*map->btnScrollLeft, 0, -50);
  slip(*map->btnScrollRight, Constants::stageWidth, Constants::stageWidth + 50);
  if (player_->playerData->messagingTidesOfTime) slip(*map->sundialContainter, 0, -200);
}

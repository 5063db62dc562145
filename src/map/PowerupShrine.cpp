#include "map/PowerupShrine.h"

#include "engine/assets/Assets.h"
#include "engine/display/Clip.h"
#include "engine/motion/Tween.h"
#include "map/MapProps.h"
#include "words/SoundEvent.h"

namespace {
struct ShrineStyle {
  const char* icon;
  int level;
  double x, top;  // of the icon's middle, and of its upper edge
  Point shaft, water;
  int firstFrame;
};
constexpr ShrineStyle styles[PowerupShrine::count] = {
    {"ShopIcons/Hammer_0000", 6, 368, 92, {314, 65}, {315, 181}, 1},
    {"ShopIcons/Lightning_0000", 11, 818, 250, {764, 210}, {770, 338}, 3},
    {"ShopIcons/Bomb_0000", 16, 288, 355, {226, 315}, {230, 443}, 6},
    {"ShopIcons/Wand_0000", 21, 446, 510, {384, 470}, {390, 598}, 8}};
constexpr double bobs = 25, starts = 50;  // below the top
constexpr double large = 0.7, small = 0.55;
}  // namespace

int PowerupShrine::levelOf(int index) {
  return styles[index].level;
}

PowerupShrine::PowerupShrine(int index, const Assets& assets, AnimationClock& land, AnimationClock& clock)
    : icon(make<Image>(assets.picture(styles[index].icon))), land_(land), clock_(clock), index_(index) {
  const ShrineStyle& style = styles[index];
  touchable = icon->touchable = false;
  auto& water = add<Clip>(assets.pictures("MAP_RollOutWater"), 5);
  water.moveTo(style.water.x, style.water.y);
  water.setFrame(style.firstFrame);
  land.add(water);
  shaft_ = &addLightShaft(*this, assets, style.shaft);
  icon->setPivot(icon->width() / 2, 0);
  icon->moveTo(style.x, style.top);
  icon->setScale(large);
  icon->visible = shaft_->visible = false;
}

void PowerupShrine::show() {
  icon->visible = shaft_->visible = true;
  bob(index_);  // each at another moment
}

void PowerupShrine::bob(double delay) {
  const double top = styles[index_].top;
  tween(land_, icon, 6)->delay(delay).to(Property::y, top + bobs).scaleTo(small).onComplete([this, top] {
    tween(land_, icon, 6)->to(Property::y, top).scaleTo(large).repeat(0, true);
  });
}

void PowerupShrine::rise() {
  icon->stopTweens();
  icon->visible = shaft_->visible = true;
  icon->y = styles[index_].top + starts;
  icon->setScale(small);
  icon->opacity = 0.01;
  const double width = shaft_->width(), height = shaft_->height();
  shaft_->setPivot(width / 2, height);
  shaft_->moveTo(shaft_->x + width / 2, shaft_->y + height);
  shaft_->setScale(0.1);
  tween(clock_, *shaft_, 1)->delay(1).scaleTo(1);
  tween(clock_, icon, 1)
      ->delay(1)
      .to(Property::y, styles[index_].top)
      .fadeTo(1)
      .onStart([this] { bubble(SoundEvent::PLAY_SOUND_FX, SoundEvent::FX_PP_UNLOCK_POWER_UP); })
      .onComplete([this] { bob(0); });
}

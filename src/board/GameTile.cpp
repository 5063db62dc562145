#include "board/GameTile.h"

#include <utility>

#include "engine/assets/Assets.h"
#include "engine/display/Image.h"
#include "engine/motion/Tween.h"
#include "words/Constants.h"

namespace {
// The pictures of a tile: itself, and its bright twin for the pulse.
std::pair<std::string, std::string> picturesOf(const std::string& clip, const std::string& color) {
  const std::string folder = "GB_Tiles/";
  auto pair = [&](const std::string& name) {
    return std::pair(folder + name + "_0000", folder + name + "Tint_0000");
  };
  if (clip == "0") return pair(color);
  if (clip == "1") return pair(color + "Dark");
  if (clip == "TileBaseGold") return pair("Gold");
  if (clip == "TileBasePlatinum") return pair("Plat");
  return {folder + clip, folder + clip};  // stained glass
}
}  // namespace

GameTile::GameTile(const Assets& assets, AnimationClock& clock, const std::string& clip,
                   const std::string& color)
    : clock_(clock) {
  const auto [tile, tint] = picturesOf(clip, color);
  tile_ = make<Image>(assets.picture(tile));
  tint_ = make<Image>(assets.picture(tint));
  addChild(tile_);
  addChild(tint_);
  tile_->centerPivot();
  tile_->setScale(0);
  tile_->opacity = 0;
  tint_->opacity = 0;
  touchable = false;
  if (Constants::isPhone()) setScale(1.09);
}

void GameTile::playTileState(std::string_view state) {
  if (state == "ADD") {
    tween(clock_, tile_, 0.5, Ease::cubicOut)->scaleTo(1);
    tween(clock_, tile_, 0.5, Ease::cubicIn)->fadeTo(1);
  } else if (state == "FADE") {
    tween(clock_, tile_, 0.23)->scaleTo(1.22);
    auto shrink = tween(clock_, tile_, 0.43);
    shrink->delay(0.23).scaleTo(0).fadeTo(0);
    shrink->onComplete([self = weak_from_this()] {
      if (const auto tile = self.lock()) tile->dispose();
    });
  } else if (state == "PULSE") {
    tween(clock_, tint_, 0.33, Ease::cubicOut)->fadeTo(0.7);
    tween(clock_, tint_, 0.33, Ease::cubicOut)->delay(0.33).fadeTo(0);
  }
}

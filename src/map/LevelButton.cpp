#include "map/LevelButton.h"

#include <utility>

#include "engine/assets/Assets.h"
#include "engine/motion/Tween.h"
#include "map/UnlockBurst.h"
#include "words/MathUtils.h"

namespace {
constexpr char LOCK[] = "MAP_ButtonLevel/Lock_0000";
constexpr double middle = 30, raisedMiddle = 25, raisedNumber = -5;
}  // namespace

LevelSelectMapButton::LevelSelectMapButton(const MapData::Button& info, int starsEarned, bool locked,
                                           const Assets& assets, AnimationClock& clock)
    : MapSprite(60),
      buttonInfo(info),
      assets_(assets),
      clock_(clock),
      stone_(add<Image>(assets.picture(locked ? LOCK : info.texture))) {
  stone_.centerPivot();
  if (!locked) {
    number_ =
        &add<Image>(assets.picture("MAP_LevelNumbers/" + MathUtils::prependZerosForFrameNumber(info.level)));
    number_->touchable = false;
  }
  // The frames have one, two and three stars, and none at last.
  const auto frames = assets.pictures(info.stars);
  const std::size_t frame = starsEarned <= 0 ? 3 : starsEarned <= 3 ? starsEarned - 1 : 0;
  stars_ = &add<Image>(frame < frames.size() ? frames[frame] : nullptr);
  stars_->touchable = false;
  stars_->visible = !locked;
}

void LevelSelectMapButton::scaleBigger() {
  stone_.setScale(1.25);
  stone_.y = raisedMiddle;
  if (number_) number_->y = raisedNumber;
}

void LevelSelectMapButton::scaleSmaller() {
  touchable = false;
  tween(clock_, stone_, 0.5, Ease::bounceOut)->scaleTo(1).to(Property::y, middle).onComplete([this] {
    touchable = true;
  });
  if (number_) tween(clock_, *number_, 0.5, Ease::bounceOut)->to(Property::y, 0);
}

void LevelSelectMapButton::createStarBurstUnlockImage() {
  lock_ = make<Image>(assets_.picture(LOCK));
  lock_->touchable = false;
  addChildAt(lock_, size() - 1);
  stars_->visible = false;
}

void LevelSelectMapButton::createStarBurstUnlockAnimation() {
  if (lock_) tween(clock_, lock_, 0.33)->fadeTo(0);
  addUnlockBurst(*this, {35, 22}, assets_, clock_, [this] { onTween6Complete(); });
  raise(*stars_);
  stars_->visible = true;
}

void LevelSelectMapButton::onTween6Complete() {
  stars_->visible = true;
  if (const auto lock = std::exchange(lock_, nullptr)) lock->dispose();
}

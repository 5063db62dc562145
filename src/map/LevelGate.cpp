#include "map/LevelGate.h"

#include "engine/assets/Assets.h"
#include "engine/motion/Tween.h"
#include "player/LevelGates.h"

namespace {
constexpr double pressed = 1.1;
}

LevelGateLockButton::LevelGateLockButton(const MapData::Gate& info, Color light, const Assets& assets,
                                         AnimationClock& clock)
    : MapSprite(60),
      buttonInfo(info),
      clock_(clock),
      gate_(add<Image>(assets.picture(LevelGates::pictureBefore(info.level)))) {
  gate_.centerPivot();
  gate_.tint = light;
}

void LevelGateLockButton::scaleBigger() {
  if (!isPressed_) gate_.setScale(pressed);
  isPressed_ = true;
}

void LevelGateLockButton::scaleSmaller() {
  if (gate_.scaleX != pressed) return;
  tween(clock_, gate_, 0.5, Ease::bounceOut)->scaleTo(1).onComplete([this] { isPressed_ = false; });
}

void LevelGateLockButton::startKeyUnlockAnimation() {
  tween(clock_, gate_, 0.25)->delay(1).scaleTo(1.2);
  tween(clock_, gate_, 0.25)->delay(1.4).scaleTo(0).fadeTo(0.01).onComplete([this] { visible = false; });
}

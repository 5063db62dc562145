#include "board/SelectIndicator.h"

#include "engine/motion/Tween.h"

namespace {
constexpr double flashed = 0.8;  // the opacity of a flash
}

SelectIndicator::SelectIndicator(PictureRef ring) : Image(std::move(ring)) {
  blend = Blend::additive;
  touchable = false;
  visible = false;
  const Rectangle bounds = localBounds();
  setPivot(bounds.width / 2, bounds.height / 2);
}

void SelectIndicator::flash(AnimationClock& clock, Point middle) {
  stopTweens();
  moveTo(middle.x, middle.y);
  opacity = flashed;
  visible = true;
  tween(clock, *this, 0.3)->fadeTo(0);
}

void SelectIndicator::enter(AnimationClock& clock, Point middle) {
  stopTweens();
  moveTo(middle.x, middle.y);
  setScale(1.56);
  rotation = opacity = 0;
  visible = true;
  tween(clock, *this, 0.25)->scaleTo(1).fadeTo(1).to(Property::rotation, 90);
}

void SelectIndicator::leave(AnimationClock& clock) {
  stopTweens();
  tween(clock, *this, 0.1)->fadeTo(0);
}

#include "engine/ui/Slider.h"

#include <algorithm>
#include <cmath>

#include "engine/ui/Button.h"

namespace {
SlicedImage& addTrack(DisplayContainer& parent, const Slider::Look& look) {
  auto& track = parent.add<SlicedImage>(look.track, look.left, look.middle);
  track.resize(look.width, look.height);
  return track;
}
}  // namespace

Slider::Slider(Look look) : look_(std::move(look)), knob_((addTrack(*this, look_), add<Image>(look_.knob))) {
  knob_.y = (look_.height - knob_.height()) / 2;
  setValue(0);
  on(DisplayEvent::TOUCH, this, &Slider::touched);
}

double Slider::travel() const {
  return look_.width - knob_.width() + 2 * look_.overrun;
}

void Slider::setValue(double value) {
  step_ = static_cast<int>(std::lround(std::clamp(value, 0.0, 1.0) * steps));
  knob_.x = travel() * this->value() - look_.overrun;
}

// The knob sticks out of the track, and can be taken there too.
Rectangle Slider::localBounds() const {
  return {-look_.overrun, std::min(0.0, knob_.y), look_.width + 2 * look_.overrun,
          std::max(look_.height, knob_.height())};
}

DisplayObject* Slider::hitInside(Point own) {
  Rectangle area = localBounds();
  const double more = std::max(0.0, leastTouch - area.height);
  area.y -= more / 2;
  area.height += more;
  return area.contains(own) ? this : nullptr;
}

void Slider::touched(const Touch& touch) {
  const double finger = fromStage(touch.place).x;
  if (touch.phase == Touch::Phase::began) {
    const double offset = finger - knob_.x;
    grip_ = offset >= 0 && offset < knob_.width() ? offset : knob_.width() / 2;
  }
  if (touch.phase == Touch::Phase::ended) return knob_.setPicture(look_.knob);
  if (look_.knobDown) knob_.setPicture(look_.knobDown);
  const int before = step_;
  setValue((finger - grip_ + look_.overrun) / travel());
  if (step_ != before) send(ControlEvent::CHANGE, value());
}

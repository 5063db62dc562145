#include "engine/motion/Tween.h"

#include <algorithm>
#include <cassert>
#include <cmath>

#include "engine/display/DisplayObject.h"
#include "engine/motion/Steps.h"

Tween::Tween(std::shared_ptr<DisplayObject> target, double seconds, Easing easing)
    : target_(std::move(target)), seconds_(seconds), easing_(easing) {
  assert(target_);
}

Tween::~Tween() = default;

Tween& Tween::to(Property property, double end) {
  assert(changeCount_ < mostChanges && "a tween changes a few properties only");
  changes_[changeCount_++] = {property, 0, end};
  return *this;
}

Tween& Tween::along(Path path) {
  path_ = std::move(path);
  return *this;
}

bool Tween::advance() {
  const double time = ++steps_ * stepSeconds - delay_;
  if (time < -timeTolerance) return true;
  if (!started_) {
    started_ = true;
    if (start_) {
      start_();
      if (!isRunning()) return true;  // the callback took it off its clock
    }
    for (int i = 0; i < changeCount_; ++i) changes_[i].from = target_->get(changes_[i].property);
    if (path_) path_->startAt({target_->x, target_->y});
  }
  const bool endless = runs_ == 0;
  if (!endless && time >= seconds_ * runs_ - timeTolerance) {
    show(toAndFro_ && runs_ % 2 == 0 ? 0 : 1);
    if (update_) update_();
    return false;
  }
  double share = 0;
  if (seconds_ > 0) {
    const double runs = std::max(0.0, time / seconds_);
    const double run = std::floor(runs + timeTolerance);
    share = std::max(0.0, runs - run);
    if (toAndFro_ && static_cast<long>(run) % 2 == 1) share = 1 - share;
  }
  show(easing_(share));
  if (update_) update_();
  return true;
}

void Tween::show(double share) {
  for (int i = 0; i < changeCount_; ++i) {
    const Change& change = changes_[i];
    target_->set(change.property, share == 1 ? change.end : change.from + (change.end - change.from) * share);
  }
  if (path_) {
    const Point point = path_->at(share);
    target_->x = point.x;
    target_->y = point.y;
  }
}

void Tween::finished() {
  if (complete_) complete_();
}

void Tween::joined() {
  nextOfTarget_ = target_->tweens_;
  target_->tweens_ = this;
}

void Tween::left() {
  Tween** link = &target_->tweens_;
  while (*link != this) link = &(*link)->nextOfTarget_;
  *link = nextOfTarget_;
}

std::shared_ptr<Tween> tween(AnimationClock& clock, std::shared_ptr<DisplayObject> target, double seconds,
                             Easing easing) {
  auto made = std::make_shared<Tween>(std::move(target), seconds, easing ? easing : clock.easing);
  clock.add(made);
  return made;
}

std::shared_ptr<Tween> tween(AnimationClock& clock, DisplayObject& target, double seconds, Easing easing) {
  return tween(clock, target.shared_from_this(), seconds, easing);
}

#include "engine/ui/ScrollContainer.h"

#include <algorithm>
#include <cmath>

#include "engine/display/Stage.h"
#include "engine/motion/Steps.h"

namespace {
constexpr double tremor = 8;           // a finger that taps is never quite still
constexpr double keptPerStep = 0.965;  // of the speed of a glide
constexpr double slowest = 0.3;        // pixels a step
constexpr double fast = 4;             // a finger that touches it at this speed wants it to stop
constexpr double fastest = 90;

double length(Point p) {
  return std::hypot(p.x, p.y);
}
}  // namespace

ScrollContainer::ScrollContainer(double width, double height)
    : window_{0, 0, width, height}, content_(&add<DisplayContainer>()) {
  clip = window_;
  on(DisplayEvent::TOUCH, this, &ScrollContainer::touched);
  on(DisplayEvent::STEP, this, &ScrollContainer::step);
}

void ScrollContainer::setContentSize(double width, double height) {
  contentWidth_ = width;
  contentHeight_ = height;
  setScrollPosition(scrollPosition());
}

Point ScrollContainer::nearest(Point position) const {
  const auto within = [](double value, double most) { return std::clamp(value, 0.0, std::max(most, 0.0)); };
  return {within(position.x, contentWidth_ - window_.width),
          within(position.y, contentHeight_ - window_.height)};
}

void ScrollContainer::setScrollPosition(Point position) {
  const Point reached = nearest(position);
  content_->moveTo(-reached.x, -reached.y);
}

void ScrollContainer::scrollTo(Point position, double seconds) {
  state_ = State::led;
  from_ = scrollPosition();
  to_ = nearest(position);  // or a short way would end with a bump, long before its time
  share_ = 0;
  sharePerStep_ = stepSeconds / std::max(seconds, stepSeconds);
}

void ScrollContainer::stop() {
  if (isScrolling()) rest();
}

void ScrollContainer::rest() {
  state_ = State::still;
  speed_ = {};
  const Point position = scrollPosition();
  setScrollPosition({std::round(position.x), std::round(position.y)});  // pictures are sharpest there
  send(ControlEvent::SCROLL_COMPLETE);
}

void ScrollContainer::touched(const Touch& touch) {
  if (isOurs_ && touch.target != this && touch.phase != Touch::Phase::began) return;  // the loser's end
  const Point finger = fromStage(touch.place);
  switch (touch.phase) {
    case Touch::Phase::began:
      hasCaught_ = state_ == State::gliding && length(speed_) > fast;
      if (isScrolling()) rest();
      state_ = State::held;
      isOurs_ = false;
      start_ = finger_ = finger;
      return;
    case Touch::Phase::moved: {
      Point way{finger.x - finger_.x, finger.y - finger_.y};
      if (state_ == State::held) {
        const double distance = length(way);
        if (distance <= tremor) return;
        way = {way.x * (1 - tremor / distance), way.y * (1 - tremor / distance)};
        state_ = State::dragged;
        speed_ = {};
        measured_ = scrollPosition();
      }
      if (state_ != State::dragged) return;  // something else has taken over meanwhile
      finger_ = finger;
      const Point position = scrollPosition();
      setScrollPosition({position.x - way.x, position.y - way.y});
      if (!isOurs_ && stage() &&
          (std::abs(finger.x - start_.x) >= tapReach || std::abs(finger.y - start_.y) >= tapReach)) {
        isOurs_ = true;
        stage()->takeTouch(*this);
      }
      return;
    }
    case Touch::Phase::ended:
      if (state_ == State::held) state_ = State::still;
      if (state_ == State::dragged) {
        if (length(speed_) > slowest)
          state_ = State::gliding;
        else
          rest();
      }
      send(ControlEvent::END_INTERACTION);
  }
}

void ScrollContainer::step() {
  const Point position = scrollPosition();
  if (state_ == State::dragged) {
    // Devices tell of moves now twice a step, now not at all.
    const auto smooth = [](double speed, double moved) {
      return std::clamp(0.6 * speed + 0.4 * moved, -fastest, fastest);
    };
    speed_ = {smooth(speed_.x, position.x - measured_.x), smooth(speed_.y, position.y - measured_.y)};
    measured_ = position;
  } else if (state_ == State::gliding) {
    setScrollPosition({position.x + speed_.x, position.y + speed_.y});
    const Point now = scrollPosition();
    // An edge ends the glide in its direction.
    speed_ = {(now.x - position.x) * keptPerStep, (now.y - position.y) * keptPerStep};
    if (length(speed_) < slowest) rest();
  } else if (state_ == State::led) {
    share_ = std::min(share_ + sharePerStep_, 1.0);
    const double way = share_ > 1 - timeTolerance ? 1 : Ease::cubicOut(share_);
    setScrollPosition({from_.x + (to_.x - from_.x) * way, from_.y + (to_.y - from_.y) * way});
    if (way == 1) rest();
  }
}

#include "engine/display/Stage.h"

#include <algorithm>
#include <utility>

#include "engine/display/View.h"
#include "engine/wiring/Container.h"

namespace {
constexpr Point farAway{-1e6, -1e6};  // a touch that ends there has done nothing
}  // namespace

Stage::~Stage() {
  removeChildren();
}

void Stage::touch(Touch::Phase phase, Point place) {
  if (phase == Touch::Phase::began) {
    cancelTouch();  // the device forgot to tell
    // What lies beyond the edge is out of sight, and out of reach even where the window is wider.
    const bool isInside = Rectangle{0, 0, stageWidth, stageHeight}.contains(place);
    DisplayObject* target = isInside ? hit(place) : nullptr;
    touched_ = target ? target->weak_from_this().lock() : nullptr;
    if (touchEndsTyping && focus() != target) setFocus(nullptr);
  }
  if (!touched_) return;
  const std::shared_ptr<DisplayObject> target = touched_;
  if (phase == Touch::Phase::ended) touched_ = nullptr;
  const Touch touch{phase, place, target.get()};
  target->climb(makeEvent(DisplayEvent::TOUCH, touch, target.get()), false);
}

void Stage::cancelTouch() {
  if (touched_) touch(Touch::Phase::ended, farAway);
}

void Stage::takeTouch(DisplayObject& node) {
  if (!touched_ || touched_.get() == &node) return;
  const auto loser = std::exchange(touched_, node.shared_from_this());
  const Touch end{Touch::Phase::ended, farAway, loser.get()};
  loser->climb(makeEvent(DisplayEvent::TOUCH, end, loser.get()), false);
}

void Stage::setFocus(DisplayObject* node) {
  const auto old = focus_.lock();
  if (old.get() == node) return;
  focus_ = node ? node->weak_from_this() : std::weak_ptr<DisplayObject>();
  if (old) old->send(DisplayEvent::FOCUS, false);
  if (node) node->send(DisplayEvent::FOCUS, true);
}

DisplayObject* Stage::focus() const {
  const auto node = focus_.lock();
  return node && node->stage_ == this ? node.get() : nullptr;
}

void Stage::type(const std::string& text) {
  if (DisplayObject* node = focus()) node->send(DisplayEvent::TYPED, text);
}

void Stage::press(Key key) {
  if (DisplayObject* node = focus()) node->send(DisplayEvent::KEY, key);
}

void Stage::step() {
  for (std::size_t i = 0, end = steppers_.size(); i < end; ++i)
    if (auto node = steppers_[i].lock(); node && node->stage_ == this) node->send(DisplayEvent::STEP);
  std::erase_if(steppers_, [this](auto& stepper) {
    auto node = stepper.lock();
    return !node || node->stage_ != this || node->listenersOf(DisplayEvent::STEP.hash)->empty();
  });
}

void Stage::addStepper(DisplayObject& node) {
  const bool known = std::any_of(steppers_.begin(), steppers_.end(),
                                 [&](auto& stepper) { return stepper.lock().get() == &node; });
  if (!known) steppers_.push_back(node.weak_from_this());
}

void Stage::viewJoined(View& view) {
  if (wiring_) wiring_->viewJoined(view);
}

void Stage::viewLeaves(View& view) {
  if (wiring_) wiring_->viewLeaves(view);
}

void Stage::toBeans(const Event& event) {
  if (wiring_) wiring_->events().dispatch(event);
}

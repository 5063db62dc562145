#include "engine/display/DisplayContainer.h"

#include <algorithm>
#include <cassert>
#include <stdexcept>

#include "engine/display/Stage.h"
#include "engine/display/View.h"
#include "engine/motion/AnimationClock.h"

DisplayContainer::~DisplayContainer() {
  for (auto& child : children_) child->parent_ = nullptr;
}

void DisplayContainer::addChildAt(std::shared_ptr<DisplayObject> child, std::size_t index) {
  assert(child);
  for (const DisplayObject* node = this; node; node = node->parent_)
    if (node == child.get()) throw std::logic_error("DisplayContainer::addChildAt: a node can't hold itself");
  if (child->parent_ == this) return setIndex(*child, index);
  child->removeFromParent();
  DisplayObject& added = *child;
  added.parent_ = this;
  children_.insert(children_.begin() + std::min(index, children_.size()), child);
  if (!stage_) return;
  added.setStage(stage_);
  if (auto* view = dynamic_cast<View*>(&added)) stage_->viewJoined(*view);
  added.noticeAdded();
}

void DisplayContainer::addChildAbove(std::shared_ptr<DisplayObject> child, const DisplayObject& sibling) {
  DisplayObject& added = *child;
  addChild(std::move(child));  // on top, so that the sibling's index stands
  setIndex(added, indexOf(sibling) + 1);
}

std::shared_ptr<DisplayObject> DisplayContainer::removeChild(DisplayObject& child) {
  if (child.parent_ != this) return nullptr;
  std::shared_ptr<DisplayObject> removed = child.shared_from_this();
  if (child.stage_) {
    // While the parents are still there: what leaves may send its last events.
    if (auto* view = dynamic_cast<View*>(&child)) stage_->viewLeaves(*view);
    child.noticeRemoved();
    if (child.parent_ != this) return removed;  // a handler took it away already
    child.setStage(nullptr);
  }
  child.parent_ = nullptr;
  children_.erase(children_.begin() + indexOf(child));
  return removed;
}

void DisplayContainer::removeChildren() {
  while (!children_.empty()) removeChild(*children_.back());
}

void DisplayContainer::setIndex(DisplayObject& child, std::size_t index) {
  const std::size_t from = indexOf(child);
  if (from == children_.size()) return;
  auto moved = std::move(children_[from]);
  children_.erase(children_.begin() + from);
  children_.insert(children_.begin() + std::min(index, children_.size()), std::move(moved));
}

std::size_t DisplayContainer::indexOf(const DisplayObject& child) const {
  return std::find_if(children_.begin(), children_.end(), [&](auto& c) { return c.get() == &child; }) -
         children_.begin();
}

Rectangle DisplayContainer::localBounds() const {
  Rectangle bounds;
  for (auto& child : children_) bounds = bounds.united(child->matrix().boundsOf(child->localBounds()));
  return bounds;
}

void DisplayContainer::onDispose() {
  remains_ = children_;
  while (!children_.empty()) {
    auto child = children_.back();
    child->dispose();
    if (!children_.empty() && children_.back() == child) removeChild(*child);  // it was disposed of before
  }
}

void DisplayContainer::draw(Canvas& canvas, const Pose& pose) {
  for (auto& child : children_) child->render(canvas, pose);
}

DisplayObject* DisplayContainer::hitInside(Point own) {
  for (auto child = children_.rbegin(); child != children_.rend(); ++child)
    if (DisplayObject* found = (*child)->hit(own)) return found;
  return nullptr;
}

void DisplayContainer::setStage(Stage* stage) {
  DisplayObject::setStage(stage);
  for (auto& child : children_) child->setStage(stage);
}

void DisplayContainer::noticeAdded() {
  DisplayObject::noticeAdded();
  const auto snapshot = children_;
  for (auto& child : snapshot)
    if (child->parent_ == this) child->noticeAdded();
}

void DisplayContainer::noticeRemoved() {
  DisplayObject::noticeRemoved();
  const auto snapshot = children_;
  for (auto& child : snapshot)
    if (child->parent_ == this) child->noticeRemoved();
}

void teardown(DisplayContainer& target, bool dispose) {
  while (target.size() > 0) {
    const auto child = target.child(0).shared_from_this();
    // A button on which a finger still rests keeps its parts until that lifts.
    const bool isHeld = dispose && child->stage() && child->stage()->touched() == child.get();
    if (auto* container = dynamic_cast<DisplayContainer*>(child.get()); container && !isHeld)
      teardown(*container, dispose);
    child->stopTweens();
    if (auto* animation = dynamic_cast<Animation*>(child.get())) animation->stop();
    target.removeChild(*child);
    if (dispose) child->dispose();
  }
}

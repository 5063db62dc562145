#include "engine/display/DisplayObject.h"

#include <cassert>
#include <cmath>
#include <numbers>

#include "engine/display/Stage.h"
#include "engine/motion/Tween.h"

namespace {
int count = 0;
}

DisplayObject::DisplayObject() {
  ++count;
}
DisplayObject::~DisplayObject() {
  --count;
}
int DisplayObject::alive() {
  return count;
}

void DisplayObject::centerPivot() {
  const Rectangle bounds = localBounds();
  const Point middle{bounds.x + bounds.width / 2, bounds.y + bounds.height / 2};
  const Point place = matrix().apply(middle);
  pivotX = middle.x;
  pivotY = middle.y;
  x = place.x;
  y = place.y;
}

double DisplayObject::get(Property property) const {
  switch (property) {
    case Property::x:
      return x;
    case Property::y:
      return y;
    case Property::scaleX:
      return scaleX;
    case Property::scaleY:
      return scaleY;
    case Property::rotation:
      return rotation;
    case Property::opacity:
      return opacity;
    case Property::width:
      return width();
    case Property::height:
      return height();
  }
  return 0;
}

void DisplayObject::set(Property property, double value) {
  switch (property) {
    case Property::x:
      x = value;
      break;
    case Property::y:
      y = value;
      break;
    case Property::scaleX:
      scaleX = value;
      break;
    case Property::scaleY:
      scaleY = value;
      break;
    case Property::rotation:
      rotation = value;
      break;
    case Property::opacity:
      opacity = std::clamp(value, 0.0, 1.0);
      break;
    case Property::width:
      setWidth(value);
      break;
    case Property::height:
      setHeight(value);
      break;
  }
}

double DisplayObject::width() const {
  return matrix().boundsOf(localBounds()).width;
}
double DisplayObject::height() const {
  return matrix().boundsOf(localBounds()).height;
}

void DisplayObject::setWidth(double width) {
  scaleX = 1;
  if (const double natural = this->width(); natural > 0) scaleX = width / natural;
}

void DisplayObject::setHeight(double height) {
  scaleY = 1;
  if (const double natural = this->height(); natural > 0) scaleY = height / natural;
}

Rectangle DisplayObject::boundsIn(const DisplayObject* space) const {
  const Matrix matrix = space ? space->matrixToRoot().inverse() * matrixToRoot() : matrixToRoot();
  return matrix.boundsOf(localBounds());
}

Matrix DisplayObject::matrix() const {
  Matrix m{scaleX, 0, 0, scaleY, 0, 0};
  if (rotation != 0) {
    const double angle = rotation * std::numbers::pi / 180, cosine = std::cos(angle), sine = std::sin(angle);
    m = {scaleX * cosine, scaleX * sine, -scaleY * sine, scaleY * cosine, 0, 0};
  }
  m.tx = x - m.a * pivotX - m.c * pivotY;
  m.ty = y - m.b * pivotX - m.d * pivotY;
  return m;
}

Matrix DisplayObject::matrixToRoot() const {
  Matrix m = matrix();
  for (const DisplayObject* node = parent_; node; node = node->parent_) m = node->matrix() * m;
  return m;
}

void DisplayObject::removeFromParent() {
  if (parent_) parent_->removeChild(*this);
}

void DisplayObject::dispose() {
  if (disposed_) return;
  disposed_ = true;
  const auto alive = weak_from_this().lock();  // leaving the parent may drop the last owner
  removeFromParent();
  stopTweens();
  if (auto* animation = dynamic_cast<Animation*>(this)) animation->stop();
  onDispose();
}

void DisplayObject::stopTweens() {
  while (tweens_) tweens_->stop();
}

HandlerList* DisplayObject::listenersOf(std::uint64_t type) const {
  if (listeners_)
    for (auto& [hash, handlers] : *listeners_)
      if (hash == type) return handlers.get();
  return nullptr;
}

void DisplayObject::listen(std::uint64_t type, const void* owner, EventHandler handler) {
  assert(owner);
  HandlerList* handlers = listenersOf(type);
  if (!handlers) {
    if (!listeners_) listeners_ = std::make_unique<Listeners>();
    handlers = listeners_->emplace_back(type, std::make_unique<HandlerList>()).second.get();
  }
  handlers->remove(owner);
  handlers->add(owner, std::move(handler));
  if (type == DisplayEvent::STEP.hash && stage_) stage_->addStepper(*this);
}

void DisplayObject::unlisten(std::uint64_t type, const void* owner) {
  if (HandlerList* handlers = listenersOf(type)) handlers->remove(owner);
}

void DisplayObject::tell(const Event& event) {
  if (HandlerList* handlers = listenersOf(event.hash); handlers && !handlers->empty()) {
    const auto alive = weak_from_this().lock();  // a handler may remove the node
    handlers->run(event);
  }
}

void DisplayObject::climb(const Event& event, bool toBeans) {
  Stage* stage = stage_;
  if (!stage) return tell(event);
  // The way up is fixed before the first handler runs: one of them may take the node away.
  std::vector<std::shared_ptr<DisplayObject>> way;
  for (DisplayObject* node = this; node; node = node->parent_)
    if (node->listenersOf(event.hash))
      if (auto shared = node->weak_from_this().lock()) way.push_back(std::move(shared));
  for (auto& node : way) {
    node->tell(event);
    if (event.stopped) return;
  }
  if (toBeans) stage->toBeans(event);
}

void DisplayObject::render(Canvas& canvas, const Pose& parent) {
  if (!visible || disposed_ || opacity <= 0 || scaleX == 0 || scaleY == 0) return;
  const Pose pose{parent.matrix * matrix(), parent.opacity * std::min(opacity, 1.0)};
  if (!clip) return draw(canvas, pose);
  if (clip->empty() || canvas.hides(pose.matrix, *clip)) return;
  canvas.pushClip(pose.matrix, *clip);
  draw(canvas, pose);
  canvas.popClip();
}

DisplayObject* DisplayObject::hit(Point inParent) {
  if (!visible || !touchable || disposed_) return nullptr;
  const Point own = matrix().inverse().apply(inParent);
  if (clip && !clip->contains(own)) return nullptr;
  return hitInside(own);
}

DisplayObject* DisplayObject::hitInside(Point own) {
  return localBounds().contains(own) ? this : nullptr;
}

void DisplayObject::noticeAdded() {
  if (noticed_ || !stage_) return;
  noticed_ = true;
  if (auto* steps = listenersOf(DisplayEvent::STEP.hash); steps && !steps->empty()) stage_->addStepper(*this);
  addedToStage();
  send(DisplayEvent::ADDED_TO_STAGE);
}

void DisplayObject::noticeRemoved() {
  if (!noticed_) return;
  noticed_ = false;
  if (stage_ && stage_->focus() == this) stage_->setFocus(nullptr);
  send(DisplayEvent::REMOVED_FROM_STAGE);
  removedFromStage();
}

#include "hand/Finger.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/Engine.h"
#include "engine/display/Image.h"
#include "engine/motion/Steps.h"
#include "engine/text/Label.h"
#include "engine/ui/SlicedImage.h"

namespace {
bool isPicture(const PictureRef& picture, const std::string& name) {
  return picture && picture->name == name;
}

DisplayObject* showing(DisplayObject& node, const std::string& text) {
  if (!node.visible || node.opacity == 0) return nullptr;
  if (auto* label = dynamic_cast<Label*>(&node); label && label->text() == text) return label;
  if (auto* image = dynamic_cast<Image*>(&node); image && isPicture(image->picture(), text)) return image;
  if (auto* image = dynamic_cast<SlicedImage*>(&node); image && isPicture(image->picture(), text))
    return image;
  if (auto* container = dynamic_cast<DisplayContainer*>(&node))
    for (auto child = container->children().rbegin(); child != container->children().rend(); ++child)
      if (DisplayObject* found = showing(**child, text)) return found;
  return nullptr;
}
}  // namespace

Finger::Finger(Engine& engine, std::function<void()> step) : engine_(engine), step_(std::move(step)) {
  if (!step_) step_ = [&engine] { engine.step(); };
}

void Finger::press(Point at) {
  at_ = at;
  engine_.stage->touch(Touch::Phase::began, at);
}

void Finger::moveTo(Point to, double seconds) {
  const Point from = at_;
  const int steps = static_cast<int>(std::lround(seconds * stepsPerSecond));
  const int moves = std::max(5, steps);  // a gem is pushed at the third one
  for (int i = 1; i <= moves; ++i) {
    if (steps > 0) step_();
    at_ = {from.x + (to.x - from.x) * i / moves, from.y + (to.y - from.y) * i / moves};
    engine_.stage->touch(Touch::Phase::moved, at_);
  }
}

void Finger::lift() {
  engine_.stage->touch(Touch::Phase::ended, at_);
}

void Finger::tap(Point at) {
  press(at);
  lift();
}

void Finger::drag(Point from, Point to, double seconds) {
  press(from);
  moveTo(to, seconds);
  lift();
}

void Finger::wait(double seconds) {
  for (long steps = std::lround(seconds * stepsPerSecond); steps > 0; --steps) step_();
}

bool Finger::waitUntil(const std::function<bool()>& done, double atMost) {
  for (long steps = std::lround(atMost * stepsPerSecond); !done(); --steps) {
    if (steps == 0) return false;
    step_();
  }
  return true;
}

DisplayObject* Finger::find(const std::string& textOrPicture) const {
  return showing(*engine_.stage, textOrPicture);
}

Point Finger::middleOf(const DisplayObject& thing) {
  const Rectangle bounds = thing.boundsIn(nullptr);
  return {bounds.x + bounds.width / 2, bounds.y + bounds.height / 2};
}

#include "engine/ui/PageDots.h"

#include <algorithm>

#include "engine/ui/Button.h"

PageDots::PageDots(Look look) : look_(std::move(look)) {
  on(DisplayEvent::TOUCH, this, &PageDots::touched);
}

void PageDots::setPages(int count) {
  removeChildren();
  dots_.clear();
  for (int i = 0; count > 1 && i < count; ++i) {
    Image& dot = *dots_.emplace_back(&add<Image>(look_.dot));
    dot.moveTo(pitch() * (i - (count - 1) / 2.0) - dot.width() / 2, -dot.height() / 2);
  }
  setPage(0);
}

void PageDots::setPage(int page) {
  for (int i = 0; i < static_cast<int>(dots_.size()); ++i)
    dots_[i]->setPicture(i == page ? look_.current : look_.dot);
}

Rectangle PageDots::localBounds() const {
  const double width = pitch() * dots_.size(), height = dots_.empty() ? 0 : leastTouch;
  return {-width / 2, -height / 2, width, height};
}

DisplayObject* PageDots::hitInside(Point own) {
  return localBounds().contains(own) ? this : nullptr;
}

void PageDots::touched(const Touch& touch) {
  const Point own = fromStage(touch.place);
  if (touch.phase != Touch::Phase::ended || !localBounds().contains(own)) return;
  send(ControlEvent::PAGE, static_cast<int>((own.x - localBounds().x) / pitch()));
}

#include "engine/ui/PagedGrid.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/display/Stage.h"
#include "engine/motion/Tween.h"

namespace {
constexpr double slack = 16;        // a finger that presses something trembles so far
constexpr double jerk = 4;          // pixels a step that turn the page, however short the way
constexpr double beyondEnd = 0.35;  // share of the finger's way that the first and the last page give way

DisplayContainer& addWindow(DisplayContainer& parent, const PagedGrid::Layout& layout) {
  auto& window = parent.add<DisplayContainer>();
  window.clip = Rectangle{0, 0, layout.width, layout.height};
  return window;
}
}  // namespace

PagedGrid::PagedGrid(AnimationClock& clock, const Layout& layout, PageDots::Look dots)
    : clock_(clock),
      layout_(layout),
      pages_(addWindow(*this, layout).add<DisplayContainer>()),
      dots_(add<PageDots>(std::move(dots))) {
  dots_.moveTo(layout.width / 2, layout.dotsY);
  dots_.on(ControlEvent::PAGE, this, &PagedGrid::showPage);
  on(DisplayEvent::TOUCH, this, &PagedGrid::touched);
  // Smoothed, since a finger that leaves doesn't move in every step.
  on(DisplayEvent::STEP, this,
     [this] { speed_ += 0.3 * (finger_ - std::exchange(fingerBefore_, finger_) - speed_); });
}

int PagedGrid::pages() const {
  const int perPage = layout_.columns * layout_.rows;
  return std::max(1, (static_cast<int>(pages_.size()) + perPage - 1) / perPage);
}

void PagedGrid::addItem(std::shared_ptr<DisplayObject> item) {
  const int before = pages(), index = static_cast<int>(pages_.size()),
            perPage = layout_.columns * layout_.rows;
  const int column = index % layout_.columns, row = index % perPage / layout_.columns;
  const double pitch = layout_.cellWidth + layout_.gapX;
  const double margin = (layout_.width - pitch * layout_.columns + layout_.gapX) / 2;
  item->moveTo(index / perPage * layout_.width + margin + pitch * column,
               (layout_.cellHeight + layout_.gapY) * row);
  pages_.addChild(std::move(item));
  if (pages() != before) dots_.setPages(pages());
  dots_.setPage(page_);
}

void PagedGrid::showPage(int page) {
  page_ = std::clamp(page, 0, pages() - 1);
  dots_.setPage(page_);
  pages_.stopTweens();
  tween(clock_, pages_, 0.5, Ease::cubicOut)->to(Property::x, -page_ * layout_.width);
}

DisplayObject* PagedGrid::hitInside(Point own) {
  if (DisplayObject* found = DisplayContainer::hitInside(own)) return found;
  return localBounds().contains(own) ? this : nullptr;
}

void PagedGrid::touched(const Touch& touch) {
  if (touch.target == &dots_) return;
  if (pulls_ && touch.target != this) return;  // what was under the finger has just lost it to us
  if (touch.phase == Touch::Phase::ended) return letGo();
  finger_ = fromStage(touch.place).x;
  if (touch.phase == Touch::Phase::began) {
    pages_.stopTweens();  // caught
    grip(finger_);
  } else if (!pulls_ && std::abs(finger_ - start_) > slack && pages() > 1) {
    pulls_ = true;
    grip(finger_);
    stage()->takeTouch(*this);
  } else if (pulls_) {
    pull();
  }
}

void PagedGrid::grip(double finger) {
  start_ = fingerBefore_ = finger;
  speed_ = 0;
  pagesStart_ = pages_.x;
}

void PagedGrid::pull() {
  const double wanted = pagesStart_ + finger_ - start_, least = -(pages() - 1) * layout_.width;
  const double allowed = std::clamp(wanted, least, 0.0);
  pages_.x = allowed + (wanted - allowed) * beyondEnd;
}

void PagedGrid::letGo() {
  const bool jerked = std::exchange(pulls_, false) && std::abs(speed_) > jerk;
  if (jerked)
    showPage(speed_ < 0 ? page_ + 1 : page_ - 1);
  else
    showPage(static_cast<int>(std::lround(-pages_.x / layout_.width)));
}

#pragma once
#include "engine/display/DisplayContainer.h"
#include "engine/ui/PageDots.h"

class AnimationClock;

// Shows things in rows, a page at a time. A finger pulls the pages to and fro, with a jerk or over half the
// way to the next one; the dots below lead to any of them.
class PagedGrid : public DisplayContainer {
 public:
  struct Layout {
    int columns = 0, rows = 0;
    double cellWidth = 0, cellHeight = 0;  // of each thing
    double gapX = 0, gapY = 0;
    double width = 0, height = 0;  // of a page; the rows stand in the middle of the width
    double dotsY = 0;              // their middle
  };
  PagedGrid(AnimationClock& clock, const Layout& layout, PageDots::Look dots);

  // Takes the next free place.
  void addItem(std::shared_ptr<DisplayObject> item);
  const std::vector<std::shared_ptr<DisplayObject>>& items() const { return pages_.children(); }

  int pages() const;
  int page() const { return page_; }
  void showPage(int page);  // glides there

  Rectangle localBounds() const override { return {0, 0, layout_.width, layout_.height}; }

 protected:
  DisplayObject* hitInside(Point own) override;

 private:
  AnimationClock& clock_;
  Layout layout_;
  DisplayContainer& pages_;
  PageDots& dots_;
  int page_ = 0;

  bool pulls_ = false;
  double start_ = 0, pagesStart_ = 0;     // where finger and pages were when it began to pull
  double finger_ = 0, fingerBefore_ = 0;  // now and a step ago
  double speed_ = 0;                      // pixels a step

  void touched(const Touch& touch);
  void grip(double finger);
  void pull();
  void letGo();
};

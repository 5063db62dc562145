#pragma once
#include <vector>

#include "engine/display/DisplayContainer.h"
#include "engine/display/Image.h"

namespace ControlEvent {
inline constexpr EventType<int> PAGE{"page"};  // this one is wanted, from 0
}  // namespace ControlEvent

// A row of dots, one for each page, about its origin; the present page has a dot of its own. A tap asks for
// the page of the nearest dot.
class PageDots : public DisplayContainer {
 public:
  struct Look {
    PictureRef dot, current;
    double gap = 0;
  };
  explicit PageDots(Look look);

  void setPages(int count);  // a single page needs no dot
  void setPage(int page);    // tells nobody

  Rectangle localBounds() const override;

 protected:
  DisplayObject* hitInside(Point own) override;

 private:
  Look look_;
  std::vector<Image*> dots_;

  double pitch() const { return look_.dot->width + look_.gap; }
  void touched(const Touch& touch);
};

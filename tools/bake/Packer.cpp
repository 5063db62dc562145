#include "Packer.h"

#include <algorithm>
#include <numeric>
#include <optional>

namespace {

// The upper outline of what is already on a page, as steps from left to right.
class Skyline {
 public:
  Skyline(int width, int height) : width_(width), height_(height), steps_{{0, 0}} {}

  // Puts a rectangle where its lower edge comes highest on the page, leftmost among equals.
  std::optional<Place> add(Size size) {
    size_t best = steps_.size();
    int bestY = height_ - size.height + 1;
    for (size_t i = 0; i < steps_.size() && steps_[i].x + size.width <= width_; ++i) {
      int y = 0;
      for (size_t j = i; j < steps_.size() && steps_[j].x < steps_[i].x + size.width; ++j)
        y = std::max(y, steps_[j].y);
      if (y < bestY) {
        best = i;
        bestY = y;
      }
    }
    if (best == steps_.size()) return std::nullopt;

    const int x = steps_[best].x, end = x + size.width;
    size_t after = best;
    while (after + 1 < steps_.size() && steps_[after + 1].x <= end) ++after;
    const Step rest{end, steps_[after].y};
    steps_.erase(steps_.begin() + best, steps_.begin() + after + 1);
    if (end < width_) steps_.insert(steps_.begin() + best, rest);
    steps_.insert(steps_.begin() + best, {x, bestY + size.height});
    used_ = std::max(used_, bestY + size.height);
    return Place{0, x, bestY};
  }

  int used() const { return used_; }

 private:
  struct Step {
    int x;
    int y;
  };
  int width_;
  int height_;
  int used_ = 0;
  std::vector<Step> steps_;
};

long area(const Layout& layout) {
  long sum = 0;
  for (const Size& page : layout.pages) sum += static_cast<long>(page.width) * page.height;
  return sum;
}

Layout packed(const std::vector<Size>& rectangles, const std::vector<size_t>& order, int gap, int width,
              int largest) {
  // The gap is only needed between neighbours, so each rectangle brings one and the page gets one more.
  std::vector<Skyline> skylines;
  Layout layout{{}, std::vector<Place>(rectangles.size())};
  for (size_t i : order) {
    const Size size{rectangles[i].width + gap, rectangles[i].height + gap};
    std::optional<Place> place;
    for (size_t page = 0; !place; ++page) {
      if (page == skylines.size()) skylines.emplace_back(width + gap, largest + gap);
      place = skylines[page].add(size);
      if (place) place->page = static_cast<int>(page);
    }
    layout.places[i] = *place;
  }
  for (const Skyline& skyline : skylines) layout.pages.push_back({width, skyline.used() - gap});
  return layout;
}

}  // namespace

Layout pack(const std::vector<Size>& rectangles, int gap, int largest) {
  std::vector<size_t> order(rectangles.size());
  std::iota(order.begin(), order.end(), 0);
  std::stable_sort(order.begin(), order.end(), [&](size_t a, size_t b) {
    const Size &p = rectangles[a], &q = rectangles[b];
    return p.height != q.height ? p.height > q.height : p.width > q.width;
  });

  int widest = 1;
  for (const Size& size : rectangles) widest = std::max(widest, size.width);
  Layout best = packed(rectangles, order, gap, largest, largest);
  for (int width = widest; width < largest; width += std::max(16, width / 12)) {
    Layout layout = packed(rectangles, order, gap, width, largest);
    if (layout.pages.size() < best.pages.size() ||
        (layout.pages.size() == best.pages.size() && area(layout) < area(best)))
      best = std::move(layout);
  }
  return best;
}

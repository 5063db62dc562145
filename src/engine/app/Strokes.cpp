#include "engine/app/Strokes.h"

#include <algorithm>
#include <cmath>

const std::vector<Strokes::Stroke>& Strokes::of(const Canvas::Batch& batch) {
  constexpr double worthACall = 2500;  // square pixels: a stone
  constexpr std::size_t most = 170;    // quads: Mesa cuts longer calls into pieces, in the middle of one
  const std::size_t end = batch.first + batch.count;
  strokes_.clear();
  for (std::size_t next = batch.first; next < end;) {
    const std::size_t first = next;
    const std::uint32_t color = corners(first)->color;
    double area = 0;
    for (; next < end && corners(next)->color == color; ++next)
      if (const auto* quad = corners(next); color == ~0u || Canvas::isUpright(quad))
        area += std::abs((quad[1].x - quad[0].x) * (quad[2].y - quad[0].y) -
                         (quad[1].y - quad[0].y) * (quad[2].x - quad[0].x));
    const bool hasOneColor = area >= worthACall;
    for (std::size_t quad = first; quad < next; ++quad) {
      const bool isApart = mustWait(quad);
      if (strokes_.empty() || isApart || strokes_.back().hasOneColor != hasOneColor ||
          strokes_.back().count == most || (hasOneColor && quad == first))
        strokes_.push_back({quad, 0, hasOneColor, isApart});
      ++strokes_.back().count;
    }
  }
  return strokes_;
}

// Each wait costs some time, too: about as much as 60,000 pixels lose without the quick way.
bool Strokes::mustWait(std::size_t quad) {
  constexpr double worthAWait = 60000;
  const Canvas::Vertex* at = corners(quad);
  const auto [left, right] = std::minmax({at[0].x, at[1].x, at[2].x, at[3].x});
  const auto [top, bottom] = std::minmax({at[0].y, at[1].y, at[2].y, at[3].y});
  const Rectangle seen = window_.intersected({left, top, right - left, bottom - top});
  if (seen.empty()) return false;

  const bool upright = Canvas::isUpright(at);
  const double width = window_.width / columns, height = window_.height / rows;
  const auto forEachTile = [&](auto use) {
    const int firstColumn = int((seen.x - window_.x) / width), firstRow = int((seen.y - window_.y) / height);
    for (int row = firstRow; row < rows && window_.y + row * height < seen.bottom(); ++row)
      for (int column = firstColumn; column < columns && window_.x + column * width < seen.right();
           ++column) {
        const Rectangle part =
            seen.intersected({window_.x + column * width, window_.y + row * height, width, height});
        use(tiles_[static_cast<std::size_t>(row * columns + column)], part.width * part.height);
      }
  };
  forEachTile([&](const Tile& tile, double area) {
    if (upright && tile.hasTurned) slowed_ += area;
    if (!upright && !tile.hasTurned) slowed_ += tile.upright;
  });
  const bool waits = slowed_ > worthAWait;
  if (waits) {
    slowed_ = 0;
    tiles_ = {};
  }
  forEachTile([&](Tile& tile, double area) {
    if (upright) tile.upright += area;
    if (!upright) tile.hasTurned = true;
  });
  return waits;
}

#include "media/TextRoom.h"

#include <algorithm>
#include <cmath>

#include "engine/display/DisplayContainer.h"

namespace {
constexpr double snug = 0.8;  // their pictures have soft edges
}

Point TextRoom::find(const std::shared_ptr<DisplayObject>& text, double size, const DisplayContainer& layer,
                     const std::vector<Point>& places) {
  const Rectangle bounds = text->localBounds();
  const Point half{size * bounds.width / 2, size * bounds.height / 2};
  std::erase_if(shown_, [](const Shown& other) {
    const auto there = other.text.lock();
    return !there || !there->parent();
  });
  const auto free =
      std::ranges::find_if(places, [&](Point place) { return isFree(layer.toStage(place), half); });
  shown_.push_back({text, half});
  return free == places.end() ? places.front() : *free;
}

void TextRoom::forget(const DisplayObject& text) {
  std::erase_if(shown_, [&](const Shown& other) { return other.text.lock().get() == &text; });
}

bool TextRoom::isFree(Point middle, Point half) const {
  return std::ranges::none_of(shown_, [&](const Shown& other) {
    const auto text = other.text.lock();
    const Point there = text->parent()->toStage({text->x, text->y});
    return std::abs(there.x - middle.x) < snug * (half.x + other.half.x) &&
           std::abs(there.y - middle.y) < snug * (half.y + other.half.y);
  });
}

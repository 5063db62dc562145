#include "engine/ui/SlicedImage.h"

#include <array>

namespace {
struct Cuts {
  std::array<double, 4> source, place;
};

// Three stretches of `length`, of which only the middle one grows with `size`.
Cuts cut(double length, double first, double middle, double size) {
  const double last = length - first - middle, ends = first + last;
  const double scale = ends > size ? size / ends : 1;
  return {{0, first, first + middle, length}, {0, first * scale, size - last * scale, size}};
}
}  // namespace

SlicedImage::SlicedImage(PictureRef picture, const Rectangle& middle)
    : picture_(std::move(picture)), middle_(middle) {
  if (picture_) resize(picture_->width, picture_->height);
}

SlicedImage::SlicedImage(const PictureRef& picture, double left, double middle)
    : SlicedImage(picture, Rectangle{left, 0, middle, picture ? picture->height : 0}) {}

void SlicedImage::resize(double width, double height) {
  width_ = width;
  height_ = height;
}

void SlicedImage::draw(Canvas& canvas, const Pose& pose) {
  if (!picture_) return;
  const Cuts x = cut(picture_->width, middle_.x, middle_.width, width_);
  const Cuts y = cut(picture_->height, middle_.y, middle_.height, height_);
  for (int row = 0; row < 3; ++row)
    for (int column = 0; column < 3; ++column) {
      const Rectangle part{x.source[column], y.source[row], x.source[column + 1] - x.source[column],
                           y.source[row + 1] - y.source[row]};
      const Rectangle place{x.place[column], y.place[row], x.place[column + 1] - x.place[column],
                            y.place[row + 1] - y.place[row]};
      if (!part.empty()) canvas.part(*picture_, part, place, pose, blend);
    }
}

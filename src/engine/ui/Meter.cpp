#include "engine/ui/Meter.h"

#include <algorithm>

namespace {
constexpr double least = 3, rim = 3;

SlicedImage& addBar(DisplayContainer& parent, const PictureRef& picture, double end) {
  return parent.add<SlicedImage>(picture, end, picture ? picture->width - 2 * end : 0);
}
}  // namespace

Meter::Meter(const Look& look) : width_(look.width), height_(look.height) {
  touchable = false;
  addBar(*this, look.trough, look.troughEnd).resize(width_, height_);
  liquid_ = &addBar(*this, look.liquid, look.liquidEnd);
  if (look.cover) {
    const Rectangle whole{0, 0, look.cover->width, look.cover->height};
    add<SlicedImage>(look.cover, look.coverMiddle.empty() ? whole : look.coverMiddle).resize(width_, height_);
    liquid_->moveTo(rim, rim);  // or its corners would stick out of the cover's round ones
    width_ -= 2 * rim;
    height_ -= 2 * rim;
  }
  setShare(0);
}

void Meter::setShare(double share) {
  liquid_->resize(least + (width_ - least) * std::clamp(share, 0.0, 1.0), height_);
}

#include "engine/display/PixelMaskDisplayObject.h"

#include <cstdio>

void PixelMaskDisplayObject::setMask(std::shared_ptr<DisplayObject> mask) {
  if (mask) {
    const double width = mask->width(), height = mask->height();
    if (width <= 0 || height <= 0) {
      // Its picture is missing, which never stops the game.
      std::fprintf(stderr, "Mask must have dimensions. Current dimensions are %gx%g.\n", width, height);
      return;
    }
    window_ = {0, 0, width, height};
  }
  mask_ = std::move(mask);
}

void PixelMaskDisplayObject::onDispose() {
  DisplayContainer::onDispose();
  mask_ = nullptr;
}

void PixelMaskDisplayObject::draw(Canvas& canvas, const Pose& pose) {
  if (!mask_) return DisplayContainer::draw(canvas, pose);
  if (canvas.hides(pose.matrix, window_)) return;
  canvas.beginLayer(window_, pose);
  DisplayContainer::draw(canvas, {});
  canvas.mask();
  mask_->render(canvas, {});
  canvas.endLayer();
}

#pragma once
#include "engine/display/DisplayObject.h"

// A picture that is stretched only in its middle: across the columns and rows of `middle`, while its ends and
// corners keep their size. When the whole is smaller than its ends, these shrink.
class SlicedImage : public DisplayObject {
 public:
  SlicedImage(PictureRef picture, const Rectangle& middle);
  // Cut at `left` and at `left` + `middle`; the height stretches as a whole.
  SlicedImage(const PictureRef& picture, double left, double middle);

  void resize(double width, double height);
  const PictureRef& picture() const { return picture_; }
  void setPicture(PictureRef picture) { picture_ = std::move(picture); }

  Rectangle localBounds() const override { return {0, 0, width_, height_}; }

 protected:
  void draw(Canvas& canvas, const Pose& pose) override;

 private:
  PictureRef picture_;
  Rectangle middle_;
  double width_ = 0, height_ = 0;
};

#pragma once
#include "engine/display/DisplayObject.h"

// Shows a picture. Without one it is an empty node.
class Image : public DisplayObject {
 public:
  explicit Image(PictureRef picture = nullptr) : picture_(std::move(picture)) {}

  Color tint;

  const PictureRef& picture() const { return picture_; }
  void setPicture(PictureRef picture) { picture_ = std::move(picture); }

  Rectangle localBounds() const override {
    return picture_ ? Rectangle{0, 0, picture_->width, picture_->height} : Rectangle{};
  }

 protected:
  void onDispose() override { picture_ = nullptr; }
  void draw(Canvas& canvas, const Pose& pose) override {
    if (picture_) canvas.picture(*picture_, pose, blend, tint);
  }

 private:
  PictureRef picture_;
};

#pragma once
#include "engine/display/DisplayObject.h"

// A rectangle of one colour. At opacity 0 it is not drawn but still takes touches.
class Quad : public DisplayObject {
 public:
  Quad(double width, double height, Color color = {}) : color(color), size_{0, 0, width, height} {}

  Color color;

  void resize(double width, double height) { size_ = {0, 0, width, height}; }
  Rectangle localBounds() const override { return size_; }

 protected:
  void draw(Canvas& canvas, const Pose& pose) override { canvas.fill(size_, color, pose, blend); }

 private:
  Rectangle size_;
};

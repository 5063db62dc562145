#pragma once
#include "engine/display/DisplayContainer.h"

// Shows its children only where a mask has something painted. The mask is in no tree: its place, scale and
// rotation count from this container's origin, and are read for every frame. The window runs from the origin
// over the size that the mask had when it was set. Masks don't nest.
class PixelMaskDisplayObject : public DisplayContainer {
 public:
  const std::shared_ptr<DisplayObject>& mask() const { return mask_; }
  // None: the children show as they are. A mask without size is refused.
  void setMask(std::shared_ptr<DisplayObject> mask);

 protected:
  void onDispose() override;
  void draw(Canvas& canvas, const Pose& pose) override;

 private:
  std::shared_ptr<DisplayObject> mask_;
  Rectangle window_;
};

#pragma once
#include <string>

#include "engine/display/DisplayContainer.h"

class Callout;
class LumarixTheme;

// Something that the player has collected, or may yet. Its whole cell takes touches.
class CollectionItem : public DisplayContainer {
 public:
  static constexpr double cellWidth = 150, cellHeight = 190;
  Rectangle localBounds() const override { return {0, 0, cellWidth, cellHeight}; }

 protected:
  static constexpr double calloutWidth = 268;  // of what stands in it

  // What the thing is called, and what there is to tell about it.
  static std::shared_ptr<Callout> describe(LumarixTheme& theme, const std::string& title,
                                           const std::string& detail);
  void draw(Canvas& canvas, const Pose& pose) override {
    // Painting forty names at once would be felt.
    if (!canvas.hides(pose.matrix, localBounds())) DisplayContainer::draw(canvas, pose);
  }
  DisplayObject* hitInside(Point own) override { return localBounds().contains(own) ? this : nullptr; }
};

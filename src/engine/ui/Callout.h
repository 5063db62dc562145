#pragma once
#include <functional>
#include <memory>

#include "engine/display/DisplayContainer.h"
#include "engine/ui/SlicedImage.h"

// A bubble that tells something about a node: fill `content`, then open it. It lies over everything on the
// stage, keeps within it, and takes no touches. Whoever opens it disposes of it.
class Callout : public DisplayContainer {
 public:
  enum class Side { above, beside };
  struct Look {
    PictureRef ground;
    Rectangle middle;            // where it stretches
    PictureRef arrow = nullptr;  // points down, for a callout that stands above
    double arrowOverlap = 0;     // with the ground
    double leastWidth = 0, leastHeight = 0;
    double padding = 0;
  };
  Callout(Look look, Side side);

  DisplayContainer& content;

  // Points at a place in the node, or stands to the right of the node, or to the left where there is more
  // room.
  void open(const DisplayObject& node, Point place = {});

 private:
  Look look_;
  Side side_;
  SlicedImage& ground_;
};

// Shows a callout as long as a finger rests on the node.
void showWhilePressed(DisplayObject& node, Point place, std::function<std::shared_ptr<Callout>()> make);

#pragma once
#include <functional>

#include "engine/motion/AnimationClock.h"

class DisplayObject;

// How panels come and go: a little too large and unseen at first and at last. Until it has arrived, and from
// the moment it leaves, a panel takes no touches.
struct PanelPlace {
  double x = 512, y = 384;        // where the panel's middle comes to lie ...
  double pivotX = 0, pivotY = 0;  // ... or what lies so far from its middle
  double delay = 0;
};
void openPanel(AnimationClock& clock, DisplayObject& panel, const PanelPlace& place);
void closePanel(AnimationClock& clock, DisplayObject& panel, std::function<void()> closed);

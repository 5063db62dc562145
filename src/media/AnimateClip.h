#pragma once
#include "engine/display/Clip.h"
#include "engine/display/DisplayContainer.h"

// Plays a clip once on the clock and ends itself before the last frames show: the art fades out by then.
class AnimateClip : public DisplayContainer {
 public:
  AnimateClip(AnimationClock& clock, std::shared_ptr<Clip> clip);
};

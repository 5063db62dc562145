#include "media/AnimateClip.h"

AnimateClip::AnimateClip(AnimationClock& clock, std::shared_ptr<Clip> clip) {
  constexpr int unseenFrames = 4;
  touchable = false;
  addChild(clip);
  clock.add(*clip);
  on(DisplayEvent::STEP, this, [this, &playing = *clip] {
    if (playing.frame() >= playing.frameCount() - unseenFrames) dispose();
  });
}

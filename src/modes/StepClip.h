#pragma once
#include "engine/display/Clip.h"

// Moves a clip on by hand: a frame every so many ticks. True when it has shown its last frame already.
// `ticks` goes on counting from clip to clip.
inline bool stepClip(Clip& clip, int& ticks, int ticksPerFrame) {
  if (clip.atLastFrame()) return true;
  if (++ticks < ticksPerFrame) return false;
  ticks = 0;
  clip.setFrame(clip.frame() + 1);
  return false;
}

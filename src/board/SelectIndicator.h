#pragma once
#include "engine/display/Image.h"

class AnimationClock;

// A ring of light round a selected piece.
class SelectIndicator : public Image {
 public:
  explicit SelectIndicator(PictureRef ring);

  // Closes in on the piece whose middle lies there.
  void enter(AnimationClock& clock, Point middle);
  // Fades while its piece moves away.
  void leave(AnimationClock& clock);
};

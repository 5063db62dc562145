#pragma once
#include "engine/display/Image.h"

class AnimationClock;

// A ring of light round a selected piece.
class SelectIndicator : public Image {
 public:
  explicit SelectIndicator(PictureRef ring);

  // Lights up round the piece whose middle lies there, and is gone again.
  void flash(AnimationClock& clock, Point middle);
  // Closes round the piece.
  void enter(AnimationClock& clock, Point middle);
  // Fades while its piece moves away.
  void leave(AnimationClock& clock);
};

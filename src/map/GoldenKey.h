#pragma once
#include "engine/display/DisplayContainer.h"

class AnimationClock;
class Assets;

// Flies from the panel of the keys into the keyhole of a gate. Stands at the screen's corner; hidden until
// then, and it flies once.
class GoldenKey : public DisplayContainer {
 public:
  GoldenKey(const Assets& assets, AnimationClock& clock);

  // To the gate that covers this level's button. Tells "endKeyUnlockAnimation" 2.25 s later.
  void startKeyUnlockAnimation(const DisplayObject& button);

 private:
  const Assets& assets_;
  AnimationClock& clock_;
  DisplayContainer& window_;
  DisplayObject& key_;
};

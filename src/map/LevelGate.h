#pragma once
#include "map/LevelSelectMapModel.h"
#include "map/MapSprite.h"

class AnimationClock;
class Assets;

// The gate before every 25th level. It covers the first level behind it, and takes its taps.
class LevelGateLockButton : public MapSprite {
 public:
  LevelGateLockButton(const MapData::Gate& info, Color light, const Assets& assets, AnimationClock& clock);

  const MapData::Gate buttonInfo;

  void scaleBigger();              // a finger has come
  void scaleSmaller();             // it has gone
  void startKeyUnlockAnimation();  // swells while the golden key arrives, and vanishes while it enters

 private:
  AnimationClock& clock_;
  Image& gate_;
  bool isPressed_ = false;  // until it has come to rest again
};

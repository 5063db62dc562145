#pragma once
#include "engine/display/DisplayContainer.h"

class AnimationClock;
class Assets;
class Image;

// A star beside the turns or the seconds: it goes out when too many are gone.
class MarkerStar : public DisplayContainer {
 public:
  MarkerStar(const Assets& assets, AnimationClock& clock, double value = 0);

  const double value;  // on the time meter: the share of the time left at which it goes out
  void fadeStar();     // its shadow stays
  void turnOffShadow();

 protected:
  void removedFromStage() override;

 private:
  AnimationClock& clock_;
  std::shared_ptr<Image> shadow_, star_;
};

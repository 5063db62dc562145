#pragma once
#include "engine/display/Clip.h"
#include "engine/display/DisplayContainer.h"

class Assets;
class Emitter;
struct ParticleStyle;

// Sparks or stars that go on for ever.
Emitter& addSparkle(DisplayContainer& parent, AnimationClock& clock, const ParticleStyle& style,
                    PictureRef picture, Point place);
// Rises over towers and fountains, and over the level that was chosen.
Image& addLightShaft(DisplayContainer& parent, const Assets& assets, Point place);

// Turns about its middle, a little in each step.
class TurningPicture : public Image, public Animation {
 public:
  TurningPicture(PictureRef picture, double degreesPerStep);

 protected:
  bool advance() override;

 private:
  double degreesPerStep_;
};

// The sails of the mill; their hub is where they are placed.
class WindmillBlades : public TurningPicture {
 public:
  explicit WindmillBlades(PictureRef sails) : TurningPicture(std::move(sails), -0.5) {}
};

// A ring of magic that lies round the mentor's tower.
class VazersTowerCharge : public DisplayContainer {
 public:
  VazersTowerCharge(const Assets& assets, AnimationClock& clock);
};

// Drifts over the screen to the left, and comes back from the right.
class Clouds : public Image, public Animation {
 public:
  static constexpr int types = 5;
  Clouds(int type, const Assets& assets);  // from 1

 protected:
  bool advance() override;

 private:
  double speed_;  // pixels a step
};

#pragma once
#include "media/ParticleGlimraAbstract.h"

// A picture that moves in a way of its own, once: its maker places it, and it ends itself. All values are for
// one step.
class SimpleParticle : public ParticleGlimraAbstract {
 public:
  struct Motion {
    int lifespan = 0;  // it moves once more than this
    double xVel = 0, yVel = 0;
    double gravity = 0;
    double friction = 0;            // factor on both speeds; 0 = none
    double scaleX = 1, scaleY = 1;  // factors
    double fade = 1;                // factor on the opacity
    double spin = 0;                // degrees
    bool autoRotate = false;        // looks where it goes
  };
  SimpleParticle(std::shared_ptr<DisplayObject> picture, Motion motion);

  // Drops off the foot of the board, faster and faster, and fades.
  static Motion fallsOff() {
    return {.lifespan = 90, .yVel = 5, .gravity = 1.45, .scaleX = 1.01, .scaleY = 1.01, .fade = 0.95};
  }

  void setValues(double, double) override {}
  bool update() override;

 private:
  std::shared_ptr<DisplayObject> picture_;
  Motion motion_;
  int steps_ = 0;
};

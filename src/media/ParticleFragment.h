#pragma once
#include "media/ParticleGlimraAbstract.h"

class Random;

// A splinter that is thrown up or down, spins and falls.
class ParticleFragment : public ParticleGlimraAbstract {
 public:
  ParticleFragment(ParticleKind kind, Random& random, PictureRef picture);

  void setValues(double x, double y) override;
  bool update() override;

 private:
  Random& random_;
  int life_ = 0;  // steps left
  double dx_ = 0, dy_ = 0;
  double spin_ = 0;  // degrees a step
};

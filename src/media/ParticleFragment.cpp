#include "media/ParticleFragment.h"

#include <cmath>
#include <numbers>

#include "engine/Random.h"
#include "engine/display/Image.h"

namespace {
constexpr int lifeSteps = 90;
constexpr double gravity = 0.99, friction = 0.99;
constexpr double mostSideways = 6, mostUpOrDown = 18;       // pixels a step
constexpr double mostSpin = 0.04 * 180 / std::numbers::pi;  // degrees a step
}  // namespace

ParticleFragment::ParticleFragment(ParticleKind kindOfPool, Random& random, PictureRef picture)
    : ParticleGlimraAbstract(kindOfPool), random_(random) {
  if (!picture) return;
  setPivot(std::floor(picture->width / 2), std::floor(picture->height / 2));
  add<Image>(std::move(picture));
}

void ParticleFragment::setValues(double newX, double newY) {
  const auto either = [this](double most) { return (random_.next() * 2 - 1) * most; };
  moveTo(newX, newY);
  dx_ = either(mostSideways);
  dy_ = either(mostUpOrDown);
  spin_ = either(mostSpin);
  rotation = 0;
  life_ = lifeSteps;
}

bool ParticleFragment::update() {
  dx_ *= friction;
  dy_ = dy_ * friction + gravity;
  x += dx_;
  y += dy_;
  rotation += spin_;
  return --life_ > 0;
}

#include "media/SimpleParticle.h"

#include <cmath>
#include <numbers>

SimpleParticle::SimpleParticle(std::shared_ptr<DisplayObject> picture, Motion motion)
    : picture_(std::move(picture)), motion_(motion) {
  addChild(picture_);
}

bool SimpleParticle::update() {
  if (motion_.friction != 0) {
    motion_.xVel *= motion_.friction;
    motion_.yVel *= motion_.friction;
  }
  motion_.yVel += motion_.gravity;
  x += motion_.xVel;
  y += motion_.yVel;
  scaleX *= motion_.scaleX;
  scaleY *= motion_.scaleY;
  opacity *= motion_.fade;
  if (motion_.autoRotate) rotation = std::atan2(motion_.yVel, motion_.xVel) * 180 / std::numbers::pi;
  picture_->rotation += motion_.spin;
  return steps_++ < motion_.lifespan;
}

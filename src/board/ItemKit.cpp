#include "board/ItemKit.h"

#include "engine/Random.h"
#include "engine/assets/Assets.h"
#include "engine/motion/Clocks.h"

void ItemKit::wire(Wiring& wiring) {
  wiring.inject(clocks_);
  wiring.inject(random_);
  wiring.inject(assets_);
}

PictureRef ItemKit::picture(const std::string& name) const {
  return assets_->picture(name);
}

std::shared_ptr<Clip> ItemKit::clip(const std::string& prefix, double framesPerSecond) {
  if (changes_ != assets_->changes()) {
    frames_.clear();
    changes_ = assets_->changes();
  }
  auto [known, isNew] = frames_.try_emplace(prefix);
  if (isNew) known->second = assets_->pictures(prefix);
  auto clip = make<Clip>(known->second, framesPerSecond);
  clip->rewind();
  clip->touchable = false;
  return clip;
}

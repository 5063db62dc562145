#include "board/ItemKit.h"

#include "engine/Random.h"
#include "engine/assets/Assets.h"
#include "engine/motion/Clocks.h"
#include "words/GameEvent.h"

void ItemKit::wire(Wiring& wiring) {
  wiring.inject(clocks_);
  wiring.inject(random_);
  wiring.inject(assets_);
  wiring.on(GameEvent::INITIALIZE_AND_RESET_VARIABLES, this, &ItemKit::forgetFrames, -1);
}

PictureRef ItemKit::picture(const std::string& name) const {
  return assets_->picture(name);
}

std::shared_ptr<Clip> ItemKit::clip(const std::string& prefix, double framesPerSecond) {
  auto [known, isNew] = frames_.try_emplace(prefix);
  if (isNew) known->second = assets_->pictures(prefix);
  auto clip = make<Clip>(known->second, framesPerSecond);
  clip->rewind();
  clip->touchable = false;
  return clip;
}

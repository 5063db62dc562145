#include "board/Thing.h"

#include "board/ItemKit.h"
#include "engine/motion/Clocks.h"
#include "engine/motion/Tween.h"

Thing::Thing(ItemKit& kit, Kind itemKind, std::shared_ptr<Clip> picture)
    : GameItem(kit, itemKind, std::move(picture)) {
  centreClip();
  // Light alone turns pink on plum tiles: it lies on its own shadow.
  for (const bool isLight : {true, false}) {
    auto glow = make<Image>(kit.picture("GB_NewAE/GlowCircle_0000"));
    if (isLight)
      glow->blend = Blend::additive;
    else
      glow->tint = Color::of(0x201000);
    glow->moveTo(-11, -11);
    addChildAt(std::move(glow), 0);
  }
}

void Thing::pulse() {
  if (_itemIsShaking) return;
  AnimationClock& clock = kit().clocks().game;
  tween(clock, clip(), 0.5)->scaleTo(1.5);
  tween(clock, clip(), 0.5)->delay(0.5).scaleTo(1);
}

AnimatePickup::AnimatePickup(ItemKit& kit, std::shared_ptr<Clip> picture) : Pickup(kit, std::move(picture)) {
  clip().onComplete = [&clip = clip()] { clip.rewind(); };
}

void AnimatePickup::startSpinPickup() {
  clip().loops = true;
  clip().play();
  kit().clocks().game.add(clip());
}

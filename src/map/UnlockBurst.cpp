#include "map/UnlockBurst.h"

#include "engine/assets/Assets.h"
#include "engine/display/DisplayContainer.h"
#include "engine/display/Image.h"
#include "engine/motion/Tween.h"

void addUnlockBurst(DisplayContainer& parent, Point place, const Assets& assets, AnimationClock& clock,
                    std::function<void()> ended) {
  constexpr double grows = 0.66, fades = 0.34;
  struct Star {
    double size, turn, endSize;
  };
  constexpr Star stars[] = {{0.75, -90, 0.2}, {1, 90, 0.25}};
  for (const Star& style : stars) {
    auto& star = parent.add<Image>(assets.picture("MAP_VFX/Gemburst_0000"));
    star.touchable = false;
    star.blend = Blend::additive;
    star.centerPivot();
    star.moveTo(place.x, place.y);
    star.setScale(0.15);
    tween(clock, star, grows)->scaleTo(style.size);
    tween(clock, star, grows + fades)->to(Property::rotation, style.turn);
    const bool isLast = &style == std::end(stars) - 1;
    tween(clock, star, fades)
        ->delay(grows)
        .fadeTo(0)
        .scaleTo(style.endSize)
        .onComplete([&star, ended = isLast ? ended : nullptr] {
          star.dispose();
          if (ended) ended();
        });
  }
}

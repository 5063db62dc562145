#include "media/StarBurst.h"

#include <cmath>
#include <functional>
#include <numbers>

#include "media/EffectKit.h"

namespace {
constexpr int stars = 16;
constexpr double radius = 100, fadesAt = 0.73, ends = 1.06;

void addRing(const EffectKit& kit, DisplayContainer& layer, Point place, const StarBurst::Style& style,
             const std::function<std::shared_ptr<DisplayObject>()>& makeStar) {
  AnimationClock& clock = style.whilePaused ? kit.clocks().global : kit.clocks().game;
  auto ring = make<DisplayContainer>();
  ring->touchable = false;
  for (int i = 0; i < stars; ++i) {
    const double angle = 2 * std::numbers::pi * i / stars;
    auto star = makeStar();
    star->setScale(style.startScale);
    ring->addChild(star);
    tween(clock, star, 1)
        ->moveTo(std::trunc(radius * std::cos(angle)), std::trunc(radius * std::sin(angle)))
        .scaleTo(style.endScale)
        .to(Property::rotation, 360);
  }
  EffectKit::put(ring, layer, place);
  if (style.fades)
    EffectKit::endWith(tween(clock, ring, ends - fadesAt)->delay(fadesAt).fadeTo(0));
  else
    EffectKit::endWith(*tween(clock, ring, ends));
}
}  // namespace

void StarBurst::add(const EffectKit& kit, DisplayContainer& layer, Point place, const Style& style,
                    const char* star) {
  if (!kit.watched) return;
  addRing(kit, layer, place, style, [&] {
    auto light = kit.light(star);
    light->opacity = 0.6;  // where they overlap, they add up
    return light;
  });
}

void StarBurst::add(const EffectKit& kit, DisplayContainer& layer, Point place, const Style& style,
                    const std::vector<std::string>& star) {
  if (!kit.watched) return;
  addRing(kit, layer, place, style, [&] {
    auto node = make<DisplayContainer>();
    for (const std::string& part : star) node->addChild(kit.picture(part));
    return node;
  });
}

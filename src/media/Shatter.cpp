#include "media/Shatter.h"

#include <cmath>
#include <numbers>

#include "media/EffectKit.h"
#include "media/ParticleSystemController.h"

namespace {
// By type code, from blue on: the colour of the flash, and the paler one of the sparks.
constexpr Color flashes[] = {Color::of(0x2f9bff), Color::of(0x2fd765), Color::of(0xbd66ff),
                             Color::of(0xff4353), Color::of(0xdbe8fc), Color::of(0xffd529),
                             Color::of(0xff8a1e)};
constexpr Color sparks[] = {Color::of(0x8fd8ff), Color::of(0xa4f78c), Color::of(0xe5b4ff),
                            Color::of(0xffa094), Color::of(0xf8fcff), Color::of(0xfff08a),
                            Color::of(0xffc46e)};
constexpr int sparkCount = 5, splinterCount = 2;
}  // namespace

void shatter(const EffectKit& kit, ParticleSystemController& particles, DisplayContainer& layer, Point middle,
             int type) {
  constexpr int firstColour = 2;
  const int colour = type - firstColour;
  if (colour < 0 || colour >= static_cast<int>(std::size(flashes))) return;
  AnimationClock& clock = kit.clocks().game;

  auto flash = kit.light("VFX/GemburstHalo_0000");
  flash->tint = flashes[colour];
  flash->setScale(0.1);
  EffectKit::put(flash, layer, middle);
  tween(clock, flash, 0.1)->scaleTo(0.4);
  EffectKit::endWith(tween(clock, flash, 0.25)->delay(0.1).scaleTo(0.3).fadeTo(0));

  const double turn = kit.random.next() * 360;
  for (int i = 0; i < sparkCount; ++i) {
    const double angle = (turn + (i + 0.6 * kit.random.next()) * 360 / sparkCount) * std::numbers::pi / 180;
    const double far = 26 + 22 * kit.random.next(), seconds = 0.4 + 0.25 * kit.random.next();
    auto spark = kit.light("Twinkle");
    spark->tint = (i % 2 ? sparks : flashes)[colour];
    spark->setScale(0.35 + 0.4 * kit.random.next());
    EffectKit::put(spark, layer, middle);
    EffectKit::endWith(tween(clock, spark, seconds, Ease::cubicOut)
                           ->moveTo(middle.x + far * std::cos(angle), middle.y + far * std::sin(angle))
                           .to(Property::rotation, 90));
    tween(clock, spark, 0.2)->delay(seconds - 0.2).scaleTo(0);
  }
  particles.scatter(ParticleSystemController::resolveParticleClassFromGemType(type), splinterCount, layer,
                    middle);
}

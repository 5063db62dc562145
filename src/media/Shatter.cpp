#include "media/Shatter.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "board/GameBoardModel.h"
#include "board/GameBoardView.h"
#include "board/GameItem.h"
#include "media/EffectKit.h"
#include "media/ParticleSystemController.h"
#include "words/ItemType.h"

namespace {
// By type code, from blue on: the colour of the flash, and the paler one of the sparks.
constexpr Color flashes[] = {Color::of(0x2f9bff), Color::of(0x2fd765), Color::of(0xbd66ff),
                             Color::of(0xff4353), Color::of(0xdbe8fc), Color::of(0xffd529),
                             Color::of(0xff8a1e)};
constexpr Color sparks[] = {Color::of(0x8fd8ff), Color::of(0xa4f78c), Color::of(0xe5b4ff),
                            Color::of(0xffa094), Color::of(0xf8fcff), Color::of(0xfff08a),
                            Color::of(0xffc46e)};

// By the length of the run, from three on.
struct Blast {
  double halo, reach;
  int sparks, splinters;
};
constexpr Blast blasts[] = {{0.42, 40, 5, 2}, {0.55, 54, 7, 3}, {0.72, 72, 10, 4}};

// So that runs which break side by side can be told apart.
Color halfWhite(Color color) {
  const auto pale = [](std::uint8_t part) { return static_cast<std::uint8_t>((part + 255) / 2); };
  return {pale(color.red), pale(color.green), pale(color.blue)};
}

// The stone as pure light, for three frames. The piece below it swells meanwhile.
void flashWhite(const EffectKit& kit, DisplayContainer& layer, Point middle, const std::string& name,
                Color tint) {
  auto stone = kit.picture(name + "/Flash_0000");
  stone->tint = tint;
  stone->setScale(1.15);
  EffectKit::put(stone, layer, middle);
  tween(kit.clocks().game, stone, 0.05)->scaleTo(1.2);
  EffectKit::endWith(tween(kit.clocks().game, stone, 0.06)->delay(0.05).fadeTo(0));
}
}  // namespace

Color lightOf(int type) {
  const int colour = type - ItemType::firstColour;
  return colour >= 0 && colour < ItemType::colours ? flashes[colour] : Color{};
}

void shatter(const EffectKit& kit, ParticleSystemController& particles, DisplayContainer& layer, Point middle,
             const BrokenPiece& piece) {
  const int colour = piece.type - ItemType::firstColour;
  if (colour < 0 || colour >= ItemType::colours) return;
  const Blast& blast = blasts[std::clamp(piece.runLength, 3, 5) - 3];
  AnimationClock& clock = kit.clocks().game;

  auto halo = kit.light("VFX/GemburstHalo_0000");
  halo->tint = lightOf(piece.type);
  halo->setScale(blast.halo);  // at once: the blow is in its first frame
  EffectKit::put(halo, layer, middle);
  EffectKit::endWith(tween(clock, halo, 0.3, Ease::quadOut)->delay(0.05).scaleTo(0.6 * blast.halo).fadeTo(0));
  flashWhite(kit, layer, middle, piece.name, halfWhite(sparks[colour]));

  const double turn = kit.random.next() * 360;
  for (int i = 0; i < blast.sparks; ++i) {
    const double angle = (turn + (i + 0.6 * kit.random.next()) * 360 / blast.sparks) * std::numbers::pi / 180;
    const double far = blast.reach * (0.65 + 0.55 * kit.random.next()),
                 seconds = 0.4 + 0.25 * kit.random.next();
    auto spark = kit.light("Twinkle");
    spark->tint = (i % 2 ? sparks : flashes)[colour];
    spark->setScale(0.35 + 0.4 * kit.random.next());
    EffectKit::put(spark, layer, middle);
    EffectKit::endWith(tween(clock, spark, seconds, Ease::cubicOut)
                           ->moveTo(middle.x + far * std::cos(angle), middle.y + far * std::sin(angle))
                           .to(Property::rotation, 90));
    tween(clock, spark, 0.2)->delay(seconds - 0.2).scaleTo(0);
  }
  particles.scatter(ParticleSystemController::resolveParticleClassFromGemType(piece.type), blast.splinters,
                    layer, middle);
}

void shatterLater(const EffectKit& kit, ParticleSystemController& particles, const GameItem& item,
                  double seconds) {
  const GameBoardView& board = *kit.board();
  const PictureRef& picture = item.clip().picture();
  if (!picture) return;
  const Point middle = GameBoardModel::middleFrom({item.x, item.y});
  const BrokenPiece piece{item.type, picture->name.substr(0, picture->name.find('/'))};
  auto remains = kit.picture(picture->name);
  EffectKit::put(remains, *board.gemAnimationContainer, middle);
  tween(kit.clocks().game, remains, seconds)
      ->onComplete([&kit, &particles, &layer = *board.efxContainer, middle, piece, &shown = *remains] {
        shown.dispose();
        if (particles.CORE_PARTICLES_ENABLED) shatter(kit, particles, layer, middle, piece);
      });
}

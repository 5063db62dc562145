#include "Demo.h"

#include <cmath>
#include <numbers>

#include "engine/display/Emitter.h"
#include "engine/display/Image.h"
#include "engine/display/PixelMaskDisplayObject.h"
#include "engine/display/Quad.h"
#include "engine/display/Texture.h"
#include "engine/motion/Tween.h"
#include "engine/text/Label.h"

namespace {
constexpr Color colors[] = {Color::of(0xd83a3a), Color::of(0xf08a24), Color::of(0xf2cf3b),
                            Color::of(0x3fae49), Color::of(0x2f7fd6), Color::of(0x8a45c9),
                            Color::of(0xf4f1ea)};

// A round stone with `corners` soft edges, lit from the upper left.
PictureRef stone(int corners, double size) {
  constexpr int density = 2;
  const int side = static_cast<int>(size) * density;
  auto paint = [side, corners] {
    Pixels pixels(static_cast<std::size_t>(side) * side);
    for (int row = 0; row < side; ++row)
      for (int column = 0; column < side; ++column) {
        const double x = (column + 0.5) / side * 2 - 1, y = (row + 0.5) / side * 2 - 1;
        const double angle = std::atan2(x, -y), sector = 2 * std::numbers::pi / corners;
        const double within = std::remainder(angle, sector);
        const double edge = 0.92 * std::cos(sector / 2) / std::cos(std::abs(within));
        const double far = std::hypot(x, y) / edge;
        const double alpha = std::clamp((1 - far) * side / 2, 0.0, 1.0);
        const double facet = far > 0.6 ? 0.62 + 0.3 * std::cos(angle - within + 0.8) : 0.85;
        const auto light =
            static_cast<std::uint32_t>(255 * alpha * std::clamp(facet - 0.12 * (x + y), 0.0, 1.0));
        pixels[static_cast<std::size_t>(row) * side + column] =
            light | light << 8 | light << 16 | static_cast<std::uint32_t>(255 * alpha) << 24;
      }
    return pixels;
  };
  auto picture = std::make_shared<Picture>();
  picture->name = "stone";
  picture->width = picture->height = size;
  picture->painted = {0, 0, size, size};
  picture->u1 = picture->v1 = 1;
  picture->texture = std::make_shared<Texture>(side, side, paint);
  return picture;
}
}  // namespace

void showDemo(Engine& engine, Fonts& fonts) {
  Stage& stage = *engine.stage;
  AnimationClock& clock = engine.clocks.global;
  stage.add<Quad>(1024, 768, Color::of(0x1d3b3a)).blend = Blend::none;

  constexpr double pitch = 58;
  auto& board = stage.add<DisplayContainer>();
  board.moveTo(400, 94);
  board.clip = Rectangle{0, 0, 10 * pitch, 10 * pitch};
  PictureRef stones[7];
  for (int i = 0; i < 7; ++i) stones[i] = stone(i + 3, 56);
  for (int row = 0; row < 10; ++row)
    for (int column = 0; column < 10; ++column) {
      auto& cell = board.add<Quad>(pitch - 2, pitch - 2, Color::of(0x10282b));
      cell.moveTo(column * pitch + 1, row * pitch + 1);
    }
  for (int row = 0; row < 10; ++row)
    for (int column = 0; column < 10; ++column) {
      const int kind = engine.random.below(7);
      auto& gem = board.add<Image>(stones[kind]);
      gem.tint = colors[kind];
      gem.moveTo(column * pitch + 1, row * pitch + 1);
      gem.centerPivot();
      tween(clock, gem, 4)->to(Property::rotation, 360).repeat(0).delay(0.1 * (row + column));
    }

  auto& button = stage.add<DisplayContainer>();
  button.moveTo(60, 120);
  auto& face = button.add<Quad>(240, 70, Color::of(0xc9962e));
  button.on(DisplayEvent::TOUCH, &stage, [&face](const Touch& touch) {
    face.color = Color::of(touch.phase == Touch::Phase::ended ? 0xc9962e : 0xffe08a);
  });

  const TextStyle style{
      .format = {.face = "LobsterTwo-Bold", .size = 36, .color = Color::of(0xfff3c4), .align = Align::centre},
      .filters = {glow(0x5a3208, 4, 10), shadow(3, 90, 0x000000, 4, 1, 0.6)}};
  button.add<Label>(fonts, style, "Touch me", TextBox{240, 70});

  auto& masked = stage.add<PixelMaskDisplayObject>();
  masked.moveTo(80, 300);
  for (int i = 0; i < 12; ++i) {
    auto& stripe = masked.add<Quad>(30, 300, colors[i % 7]);
    stripe.moveTo(i * 30 - 60, -20);
    stripe.rotation = -20;
  }
  const auto mask = make<Image>(stone(5, 200));
  masked.setMask(mask);
  tween(clock, mask, 1.5, Ease::quadInOut)->to(Property::y, 100).repeat(0, true);

  ParticleStyle sparks;
  sparks.rate = 60;
  sparks.angle = -90;
  sparks.angleSpread = 25;
  sparks.speed = 120;
  sparks.speedSpread = 40;
  sparks.gravityY = 60;
  sparks.size = 14;
  sparks.color = Color::of(0xffd060);
  sparks.endColor = Color::of(0xff3010);
  auto& emitter = stage.add<Emitter>(sparks, stones[4]);
  emitter.moveTo(320, 700);
  emitter.start();
  clock.add(emitter);

  auto& flying = stage.add<Image>(stones[4]);
  flying.tint = colors[2];
  flying.moveTo(90, 640);
  flying.blend = Blend::additive;
  tween(engine.clocks.path, flying, 2)
      ->along(Path::bent({{100, 200}, {900, 200}, {900, 640}}))
      .repeat(0, true);
}

const char* const demoScript = R"(
shot start
wait 1
shot turning
down 150 150
shot pressed
up
every 0.25 flight 4
)";

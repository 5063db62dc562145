#include "specials/Light.h"

#include <cmath>
#include <numbers>
#include <utility>

#include "board/GameBoardModel.h"
#include "board/GameBoardView.h"
#include "media/EffectKit.h"

double Light::angleOf(Point way) {
  return std::atan2(way.y, way.x) * 180 / std::numbers::pi;
}

void Light::flash(const EffectKit& effects, DisplayContainer& layer, const std::string& picture, Point place,
                  const Flash& how) {
  AnimationClock& clock = effects.clocks().game;
  auto light = effects.picture(picture);
  light->rotation = how.turn;
  light->setScale(how.from);
  EffectKit::put(light, layer, place);
  if (how.delay > 0) {
    light->opacity = 0;
    tween(clock, light, 0.017)->delay(how.delay).fadeTo(1);
  }
  tween(clock, light, how.seconds, Ease::cubicOut)->delay(how.delay).scaleTo(how.to);
  const double stays = how.seconds / 3;
  EffectKit::endWith(tween(clock, light, how.seconds - stays)->delay(how.delay + stays).fadeTo(0));
}

void Light::cover(const EffectKit& effects, DisplayContainer& layer, Point place, Color colour,
                  double delay) {
  AnimationClock& clock = effects.clocks().game;
  constexpr double grows = 0.08;
  for (const auto& [name, size] : {std::pair{"VFX/GemburstHalo_0000", 0.34}, std::pair{"Twinkle", 1.9}}) {
    auto light = effects.light(name);
    light->tint = colour;
    light->opacity = delay > 0 ? 0 : 0.8;
    light->setScale(0.6 * size);
    EffectKit::put(light, layer, place);
    tween(clock, light, grows, Ease::quadOut)->delay(delay).scaleTo(size).fadeTo(1);
    EffectKit::endWith(tween(clock, light, 0.2)->delay(delay + grows).scaleTo(0.5 * size).fadeTo(0));
  }
}

void Light::glow(const EffectKit& effects, BoardRules::Place cell, const FloorGlow& how) {
  AnimationClock& clock = effects.clocks().game;
  auto floor = effects.picture("VFX_Shot/Floor_0000");
  floor->tint = how.colour;
  floor->opacity = 0;
  // Under the pieces that stay.
  EffectKit::put(floor, *effects.board()->platContainer, GameBoardModel::middleOf(cell));
  tween(clock, floor, 0.05)->delay(how.delay).fadeTo(0.6);
  EffectKit::endWith(tween(clock, floor, how.seconds - 0.1, Ease::quadIn)->delay(how.delay + 0.1).fadeTo(0));
}

#pragma once
#include "board/GameBoardModel.h"
#include "board/ItemKit.h"
#include "engine/display/Image.h"

// What glows behind a foe that is about to end the level, in the middle of its cell. Dark at first.
inline std::shared_ptr<Image> dangerLight(ItemKit& kit, double size) {
  auto light = make<Image>(kit.picture("VFX/GemburstHalo_0000"));
  light->centerPivot();
  light->moveTo(GameBoardModel::spacing / 2.0, GameBoardModel::spacing / 2.0);
  light->setScale(size);
  light->tint = Color::of(0xff7340);
  light->blend = Blend::additive;
  light->opacity = 0;
  return light;
}

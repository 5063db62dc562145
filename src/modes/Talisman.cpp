#include "modes/Talisman.h"

#include <cmath>

#include "board/GameBoardModel.h"
#include "board/ItemKit.h"
#include "engine/motion/Clocks.h"
#include "engine/motion/Tween.h"

Talisman::Talisman(ItemKit& kit, const std::string& pictures, int frame,
                   const ManifestController::Piece& pose)
    : GameItem(kit, Kind::talisman, kit.clip(pictures)) {
  constexpr double measure = 1.289;  // poses are told in pixels of smaller cells
  clip().setFrame(frame);
  clip().moveTo(std::trunc(pose.x * measure), std::trunc(pose.y * measure));
  clip().setScale(pose.scale);
  clip().rotation = pose.rotation;

  // Moves as a whole, or its picture would leave its pose.
  const double middle = GameBoardModel::spacing / 2.0;
  clipContainer = make<DisplayContainer>();
  clipContainer->touchable = false;
  clipContainer->setPivot(middle, middle);
  clipContainer->moveTo(middle, middle);
  restingPoint = restingPivotPoint = {middle, middle};
  clipContainer->addChild(clip().shared_from_this());
  auto glow = make<Image>(kit.picture("GB_NewAE/GlowCircle_0000"));
  glow->blend = Blend::additive;
  glow->opacity = 0.4;
  glow->moveTo(-11, -11);
  addChild(std::move(glow));
  addChild(clipContainer);
}

void Talisman::pulse() {
  if (clipContainer->scaleX != 1) return;
  tween(kit().clocks().game, clipContainer, 0.5)->scaleTo(1.5);
  tween(kit().clocks().game, clipContainer, 0.5)->delay(0.5).scaleTo(1);
}

std::shared_ptr<Clip> Talisman::takeClip() {
  auto taken = std::static_pointer_cast<Clip>(clip().shared_from_this());
  taken->removeFromParent();
  return taken;
}

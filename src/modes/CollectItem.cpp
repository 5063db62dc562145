#include "modes/CollectItem.h"

#include "board/ItemKit.h"
#include "engine/display/Emitter.h"
#include "engine/motion/Clocks.h"
#include "engine/motion/Tween.h"
#include "media/EmbedParticles1x.h"

CollectItem::CollectItem(ItemKit& kit, const Treasure& kind)
    : GameItem(kit, Kind::collectItem, kit.clip(kind.texture)), treasure(kind) {
  type = kind.type;
  clip().centerPivot();
  restingPoint = {clip().x, clip().y};
  restingPivotPoint = {clip().pivotX, clip().pivotY};

  auto glow = make<Image>(kit.picture("GB_NewAE/GlowCircle_0000"));
  glow->blend = Blend::additive;
  glow->moveTo(-11, -11);
  addChildAt(std::move(glow), 0);

  auto& twinkle = add<Emitter>(EmbedParticles1x::DarezidoTwinkleXML, kit.picture("Twinkle"));
  twinkle.moveTo(restingPoint.x, restingPoint.y);
  kit.clocks().game.add(twinkle);
  twinkle.start();
}

void CollectItem::pulse() {
  if (_itemIsShaking) return;
  tween(kit().clocks().game, clip(), 0.5)->scaleTo(1.5);
  tween(kit().clocks().game, clip(), 0.5)->delay(0.5).scaleTo(1);
}

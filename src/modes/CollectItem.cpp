#include "modes/CollectItem.h"

#include "board/ItemKit.h"
#include "engine/display/Emitter.h"
#include "engine/motion/Clocks.h"
#include "media/EmbedParticles1x.h"

CollectItem::CollectItem(ItemKit& kit, const Treasure& kind)
    : Thing(kit, Kind::collectItem, kit.clip(kind.texture)), treasure(kind) {
  type = kind.type;
  auto& twinkle = add<Emitter>(EmbedParticles1x::DarezidoTwinkleXML, kit.picture("Twinkle"));
  twinkle.moveTo(restingPoint.x, restingPoint.y);
  kit.clocks().game.add(twinkle);
  twinkle.start();
}

#include "things/ThingKinds.h"

#include <algorithm>

#include "board/ItemKit.h"
#include "words/ItemType.h"
#include "words/TallyEvent.h"

namespace {
constexpr auto power = GameItem::Kind::powerup, pickup = GameItem::Kind::pickup;

const ThingKind thingKinds[] = {
    {"TileAOT", ItemType::amphora, "GB_AOT/0000"},
    {"PickUpGold", ItemType::goldBag, "GB_PickUps/Gold_0000", pickup, false,
     &TallyEvent::INCREMENT_PICKUP_GOLD},
    {"PickUpExtraman", ItemType::heart, "GB_PickUpsHeart"},
    {"PickUpScore", ItemType::prize, "GB_PickUps/Score", pickup, true},
    {"PickUpGoldCoin", ItemType::goldCoin, "GB_PickUps/Coin", pickup, true,
     &TallyEvent::INCREMENT_PICKUP_GOLD_COIN},
    {"PickUpTimeBonus", ItemType::timeGlass, "GB_PickUps/Time_0000"},
    {"TileAttackRain", ItemType::rainSign, "SP_Attack/Rain_0000"},
    {"TileAttackWave", ItemType::waveSign, "SP_Attack/Wave_0000"},
    {"TileAttackStream", ItemType::streamSign, "SP_Attack/Stream_0000"},
    {"TileAttackStorm", ItemType::stormSign, "SP_Attack/Storm_0000"},
    {"TilePoolCharge", ItemType::poolCharge, "SP_Attack/PoolCharge_0000"},
    {"PowerUpBomb", ItemType::bomb, "GB_PowerUps/Bomb_0000", power},
    {"PowerUpLightning", ItemType::lightning, "GB_PowerUps/Lightning_0000", power},
    {"PowerUpHammer", ItemType::hammer, "GB_PowerUps/Hammer_0000", power},
    {"PowerUpWand", ItemType::wand, "GB_PowerUps/Wand_0000", power},
    {"PowerUpPool", ItemType::poolJar, "GB_PickUps/Pool_0000", power},
};
}  // namespace

const ThingKind* ThingKind::named(const std::string& clip) {
  const auto* found = std::ranges::find(thingKinds, clip, &ThingKind::clip);
  return found == std::end(thingKinds) ? nullptr : found;
}

const ThingKind& ThingKind::of(int type) {
  return *std::ranges::find(thingKinds, type, &ThingKind::type);
}

std::shared_ptr<Thing> ThingKind::make(ItemKit& kit, bool mayTurn) const {
  const auto clip = kit.clip(pictures, 30);
  std::shared_ptr<Thing> thing;
  if (kind == power)
    thing = ::make<Powerup>(kit, clip);
  else if (spins && mayTurn)
    thing = ::make<AnimatePickup>(kit, clip);
  else
    thing = ::make<Pickup>(kit, clip);
  thing->type = type;
  return thing;
}

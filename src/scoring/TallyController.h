#pragma once
#include "engine/wiring/Container.h"
#include "words/TallyEvent.h"

// Counts what the level's gold came from, so that the tally can explain it. The gold itself is paid
// elsewhere.
class TallyController : public Bean {
 public:
  static constexpr int GOLD_TILE_MULTIPLIER = GoldFor::goldTile,
                       PLATINUM_TILE_MULTIPLIER = GoldFor::platinumTile;
  static constexpr int GOLD_BAG_MULTIPLIER = GoldFor::bag, GOLD_COIN_MULTIPLIER = GoldFor::coin;

  void wire(Wiring& wiring) override;

  int goldTileCount = 0, platinumTileCount = 0, goldBagCount = 0, goldCoinCount = 0;

  int getGoldTileTally() const { return goldTileCount * GOLD_TILE_MULTIPLIER; }
  int getPlatinumTileTally() const { return platinumTileCount * PLATINUM_TILE_MULTIPLIER; }
  int getItemGoldBagTally() const { return goldBagCount * GOLD_BAG_MULTIPLIER; }
  int getItemGoldCoinTally() const { return goldCoinCount * GOLD_COIN_MULTIPLIER; }
};

#include "scoring/TallyController.h"

#include "words/GameEvent.h"

void TallyController::wire(Wiring& wiring) {
  wiring.on(TallyEvent::INCREMENT_GOLD_TILE, [this] { ++goldTileCount; });
  wiring.on(TallyEvent::INCREMENT_PLATINUM_TILE, [this] { ++platinumTileCount; });
  wiring.on(TallyEvent::INCREMENT_PICKUP_GOLD, [this] { ++goldBagCount; });
  wiring.on(TallyEvent::INCREMENT_PICKUP_GOLD_COIN, [this] { ++goldCoinCount; });
  wiring.on(GameEvent::INITIALIZE_AND_RESET_VARIABLES,
            [this] { goldTileCount = platinumTileCount = goldBagCount = goldCoinCount = 0; });
}

#pragma once
#include "engine/wiring/Event.h"

class GameItem;

// What lies on the floor beneath the pieces.
namespace GameEvent {
// Something hits the cell of this item: a wraith that stands there is knocked out.
inline constexpr EventType<GameItem*> CHECK_TILE_FOR_WRAITH{"checkTileForWraith"};
inline constexpr EventType<GameItem*> ADD_BROKEN_SURGE_STONE_PIECES{"addBrokenSurgeStonePieces"};
}  // namespace GameEvent

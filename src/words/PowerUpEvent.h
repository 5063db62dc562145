#pragma once
#include "engine/wiring/Event.h"

class GameItem;

// Power items in their slots and on their way to the board.
namespace PowerUpEvent {
inline constexpr EventType<int> COUNT_CHANGE{"countChange"};  // of the selected slot: +1 or -1
// What lies in the cell where the dragged item was let go; null for an empty one.
inline constexpr EventType<GameItem*> DROP_POWERUP_ON_BOARD{"dropPowerupOnBoard"};
inline constexpr EventType<> RETURN_TO_SLOT{"returnToSlot"};  // the dragged item was refused
}  // namespace PowerUpEvent

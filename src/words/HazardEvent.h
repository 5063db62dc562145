#pragma once
#include "engine/wiring/Event.h"

// The dangers of the board among themselves.
namespace GameEvent {
// Shadow has grown, or couldn't: the wraiths are next, and end the turn.
inline constexpr EventType<> ADD_RANDOM_WRAITH{"addRandomWraith"};
}  // namespace GameEvent

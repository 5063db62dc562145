#pragma once
#include "engine/wiring/Event.h"

// What the player has sunk at the last moment may still save the level: it counts while it flies. +1 as it
// takes off, -1 when it has paid.
namespace GameEvent {
inline constexpr EventType<int> PRIZES_IN_FLIGHT{"prizesInFlight"};  // points
inline constexpr EventType<int> TIME_GLASSES_IN_FLIGHT{"timeGlassesInFlight"};
}  // namespace GameEvent

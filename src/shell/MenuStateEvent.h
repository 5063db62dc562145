#pragma once
#include "engine/wiring/Event.h"

// Panels that open and close.
namespace MenuStateEvent {
inline constexpr EventType<> TALLY_OPEN{"menuStateEvent/tallyOpen"};
}  // namespace MenuStateEvent

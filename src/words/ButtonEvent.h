#pragma once
#include "engine/wiring/Event.h"

// What image buttons tell.
namespace ButtonEvent {
inline constexpr EventType<> DOWN{"button/down"};
inline constexpr EventType<> UP{"button/up"};
}  // namespace ButtonEvent

#pragma once
#include <string>

#include "engine/wiring/Event.h"

namespace ModesEvent {
// "time" or "turn", when its HUD view is built.
inline constexpr EventType<std::string> LEVEL_MODE{"levelMode"};
}  // namespace ModesEvent

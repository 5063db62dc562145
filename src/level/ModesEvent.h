#pragma once
#include <string>

#include "engine/wiring/Event.h"

namespace ModesEvent {
inline constexpr EventType<std::string> LEVEL_MODE{
    "levelMode"};  // "time" or "turn", when its HUD view is built
}  // namespace ModesEvent

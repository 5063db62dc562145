#pragma once
#include <string>

#include "engine/wiring/Event.h"

namespace ApplicationStateEvent {
// An action of ApplicationStateController, which takes its step at once.
inline constexpr EventType<std::string> NEXT_ACTION{"nextAction"};
}  // namespace ApplicationStateEvent

#pragma once
#include <string>

#include "engine/wiring/Event.h"

namespace GameStateEvent {
inline constexpr EventType<> BEGIN_MESSAGE_COMPLETE{"beginMessageComplete"};
inline constexpr EventType<> GAMEBOARD_IS_READY{"gameboardIsReady"};
inline constexpr EventType<> GOAL_COMPLETE{"goalComplete"};
// The last things that the goal needs are in the air: nothing can take the win any more.
inline constexpr EventType<> GOAL_IN_FLIGHT{"goalInFlight"};
inline constexpr EventType<bool> IS_DROPPING{"isDropping"};
inline constexpr EventType<std::string> SET_CURRENT_STATE{"setCurrentState"};  // a name of BoardState
}  // namespace GameStateEvent

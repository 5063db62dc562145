#pragma once
#include <string>

#include "engine/wiring/Event.h"

// The panels in which the players of this device are chosen, named and given a picture.
namespace SelectPlayerEvent {
// Data: the name of a picture.
inline constexpr EventType<std::string> PROFILE_PIC_SELECTED{"profilePicSelected"};
// The same player goes on, perhaps with another picture, which the icon on the map shows from now on.
inline constexpr EventType<std::string> SELECT_PLAYER_CLOSE_UPDATE_PLAYER_ICON{
    "selectPlayerCloseUpdatePlayerIcon"};
}  // namespace SelectPlayerEvent

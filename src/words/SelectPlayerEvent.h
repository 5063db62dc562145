#pragma once
#include <string>

#include "engine/wiring/Event.h"

// The panels in which the players of this device are chosen, named and given a picture.
namespace SelectPlayerEvent {
// What the name panel asks for; the data of SHOW_EDIT_PLAYER.
inline constexpr char NEW[] = "stNew";
inline constexpr char WELCOME[] = "stWelcome";  // the first player: there is no way around a name
inline constexpr char RENAME[] = "stRename";
inline constexpr char DELETE[] = "stDelete";
inline constexpr EventType<std::string> SHOW_EDIT_PLAYER{"showEditPlayer"};

// Data: the name of the picture that is chosen now, and afterwards.
inline constexpr EventType<std::string> SHOW_PROFILE_PICTURE_SELECT{"showProfilePictureSelect"};
inline constexpr EventType<std::string> PROFILE_PIC_SELECTED{"profilePicSelected"};

// The same player goes on, perhaps with another picture: its name, for the icon on the map.
inline constexpr EventType<std::string> SELECT_PLAYER_CLOSE_UPDATE_PLAYER_ICON{
    "selectPlayerCloseUpdatePlayerIcon"};
}  // namespace SelectPlayerEvent

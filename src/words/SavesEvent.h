#pragma once
#include <string>
#include <vector>

#include "engine/wiring/Event.h"

// What players must be told about the files of their progress.
namespace SavesEvent {
// The folder can't be looked into, so nobody knows who has played here: the start waits. False when it can.
inline constexpr EventType<bool> FOLDER_OUT_OF_REACH{"savesFolderOutOfReach"};
// These players are there, but can't be read before another start.
inline constexpr EventType<std::vector<std::string>> PLAYERS_UNAVAILABLE{"savesPlayersUnavailable"};
// Something could not be written. False when all of it has been, after all.
inline constexpr EventType<bool> SAVING_FAILS{"savesSavingFails"};
}  // namespace SavesEvent

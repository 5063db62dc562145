#pragma once
#include "engine/wiring/Event.h"

class GlobalPrefsModel;

// The start of the program, step by step.
namespace SystemEvent {
inline constexpr EventType<GlobalPrefsModel> GLOBAL_PREFS_LOADED{"globalPrefsLoaded"};
inline constexpr EventType<> STARTUP_PLAYER_DATA{"startupPlayerData"};
}  // namespace SystemEvent

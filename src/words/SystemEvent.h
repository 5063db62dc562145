#pragma once
#include "engine/wiring/Event.h"

class GlobalPrefsModel;

// The start of the program, step by step, and its end.
namespace SystemEvent {
inline constexpr EventType<> GLIMRA_ASSETMANAGER_LOAD_COMPLETE{"glimraAssetManagerLoadComplete"};
inline constexpr EventType<> GLIMRA_ASSETS_INIT_MOBILE{"glimraAssetsInitMobile"};
inline constexpr EventType<GlobalPrefsModel> GLOBAL_PREFS_LOADED{"globalPrefsLoaded"};
// The player has closed the window. What is won but not filed yet must be filed now.
inline constexpr EventType<> PROGRAM_ENDS{"programEnds"};
inline constexpr EventType<> SETUP_ASSET_RESOURCES{"setupAssetResources"};
inline constexpr EventType<> STARTUP_PLAYER_DATA{"startupPlayerData"};
}  // namespace SystemEvent

#pragma once
#include "engine/wiring/Event.h"

class GlobalPrefsModel;

// The start of the program, step by step.
namespace SystemEvent {
inline constexpr EventType<> GLIMRA_ASSETMANAGER_LOAD_COMPLETE{"glimraAssetManagerLoadComplete"};
inline constexpr EventType<> GLIMRA_ASSETS_INIT_MOBILE{"glimraAssetsInitMobile"};
inline constexpr EventType<GlobalPrefsModel> GLOBAL_PREFS_LOADED{"globalPrefsLoaded"};
inline constexpr EventType<> SETUP_ASSET_RESOURCES{"setupAssetResources"};
inline constexpr EventType<> STARTUP_PLAYER_DATA{"startupPlayerData"};
}  // namespace SystemEvent

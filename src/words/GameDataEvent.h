#pragma once
#include <string>

#include "engine/wiring/Event.h"

// Something to keep on this device. It may be lost.
struct CacheData {
  std::string key;     // letters, digits, "_" and "-"
  std::string object;  // JSON
};

namespace GameDataEvent {
inline constexpr EventType<> BOARD_IN_PROGRESS{"boardInProgress"};
inline constexpr EventType<> JUST_FINISHED_LEVEL_FALSE{"justFinishedLevelFalse"};
inline constexpr EventType<CacheData> SAVE_CACHE_DATA_OBJECT{"saveCacheDataObject"};
inline constexpr EventType<int> SCORE_UPDATED{"scoreUpdated"};  // the points of the level in play
}  // namespace GameDataEvent

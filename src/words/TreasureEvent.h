#pragma once
#include <string>

#include "engine/wiring/Event.h"

// The treasures of a collecting level on their way into the pool.
namespace GameModeEvent {
inline constexpr EventType<> DECREMENT_COLLECT_ITEM_ANIMATION_COUNT{"decrementCollectItemAnimationCount"};
inline constexpr EventType<std::string> UPDATE_COLLECT_COUNT{"updateCollectCount"};  // its clip's name
}  // namespace GameModeEvent

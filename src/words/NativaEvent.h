#pragma once
#include "engine/wiring/Event.h"

// Requests to the device.
namespace NativaEvent {
inline constexpr EventType<> MUTE_ALL_SOUNDS{"muteAllSounds"};
inline constexpr EventType<> UNMUTE_ALL_SOUNDS{"unmuteAllSounds"};
}  // namespace NativaEvent

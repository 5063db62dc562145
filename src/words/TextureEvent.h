#pragma once
#include "engine/wiring/Event.h"

namespace TextureEvent {
inline constexpr EventType<int> LOAD_COMPLETE{"textureEvent/LoadComplete"};  // the number of the load
}  // namespace TextureEvent

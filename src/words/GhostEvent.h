#pragma once
#include "engine/wiring/Event.h"

class GameItem;

// Ghosts tell of themselves.
namespace GameModeEvent {
inline constexpr EventType<GameItem*> REMOVE_GHOST_FROM_ARRAY{"removeGhostFromArray"};  // caught
inline constexpr EventType<> DECREMENT_GHOST_MODE_TEXT{"decrementGhostModeText"};  // ... and seen in the HUD
inline constexpr EventType<> GHOST_ANIMATION_COMPLETE{"ghostAnimationComplete"};   // a new one has risen
}  // namespace GameModeEvent

#pragma once
#include "engine/wiring/Event.h"

namespace GameModeEvent {
// The boss has made his gesture: now his magic strikes the board.
inline constexpr EventType<> ACTIVATE_NEXT_BOSS_SPOIL_MOVE{"activateNextBossSpoilMove"};
}  // namespace GameModeEvent

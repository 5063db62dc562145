#pragma once
#include "engine/wiring/Event.h"

class GameItem;

// What happens to shields, which break when a piece beside them is matched.
namespace GameEvent {
inline constexpr EventType<GameItem*> ADD_BROKEN_SHIELD_PIECES{"addBrokenShieldPieces"};
// The shield makes room for what it has kept.
inline constexpr EventType<GameItem*> ADD_SHIELD_REWARD_TO_BOARD{"addShieldRewardToBoard"};
}  // namespace GameEvent

#pragma once
#include "engine/wiring/Event.h"

class GameItem;

// Goblin bombs tell of themselves.
namespace GameModeEvent {
inline constexpr EventType<> CHECK_BOARD_STATE{"checkBoardState"};  // one has run out
inline constexpr EventType<GameItem*> REMOVE_DIFFUSE_ITEM_FROM_BOARD_ARRAY{"removeDiffuseItemFromBoardArray"};
}  // namespace GameModeEvent

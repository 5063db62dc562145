#pragma once
#include "engine/display/Geometry.h"
#include "engine/wiring/Event.h"

struct DragItemRequestVO;

// The way of a power item from its slot over the board. Points count on the stage unless stated.
namespace DragItemEvent {
inline constexpr EventType<DragItemRequestVO> DRAG_POWERUP_REQUEST{"dragPowerupRequest"};
inline constexpr EventType<Point> UPDATE_DRAG_ITEM_POSITION{"updateDragItemPosition"};
inline constexpr EventType<Point> DRAG_ITEM_MOVED{"dragItemMoved"};
inline constexpr EventType<Point> DRAG_ITEM_ENDED{"dragItemEnded"};  // from the corner of the cell (0, 0)
inline constexpr EventType<> ITEM_DROPPED_ON_BOARD{"itemDroppedOnBoard"};  // it takes effect
}  // namespace DragItemEvent

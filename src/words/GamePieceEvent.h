#pragma once
#include "engine/wiring/Event.h"

// What single pieces report. They climb from the piece, so a board that has left the stage reports to nobody.
namespace GamePieceEvent {
inline constexpr EventType<> ANIMATE_END{"animateEnd"};       // a swap move has ended
inline constexpr EventType<> ANIMATE_TS_END{"animateTSEnd"};  // a flight to the surge meter has ended
inline constexpr EventType<> DROP_TWEEN_COMPLETE{"dropTweenComplete"};  // it has landed and come to rest
}  // namespace GamePieceEvent

#pragma once
#include "engine/wiring/Event.h"

struct PowerItemBlowVO;

// What power items do to the board.
namespace PowerItemEvent {
inline constexpr EventType<PowerItemBlowVO> STRIKE{"powerItem/strike"};
}  // namespace PowerItemEvent

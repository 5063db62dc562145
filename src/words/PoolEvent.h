#pragma once
#include "engine/wiring/Event.h"

// What happens to the water of the basin below the board.
namespace PoolEvent {
inline constexpr EventType<double> GEM_SINKS{"pool/gemSinks"};  // at this x of the stage
}

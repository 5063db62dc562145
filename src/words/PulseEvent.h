#pragma once
#include "engine/wiring/Event.h"

// Asks all things of a kind on the board to draw the eye. Whoever finds some says so in
// GameObjectPulseController.
namespace GameEvent {
inline constexpr EventType<> ANIMATE_TALISMAN_PULSE{"animateTalismanPulse"};
inline constexpr EventType<> ANIMATE_POWERUP_PULSE{"animatePowerupPulse"};
inline constexpr EventType<> ANIMATE_PICKUP_PULSE{"animatePickupPulse"};
}  // namespace GameEvent

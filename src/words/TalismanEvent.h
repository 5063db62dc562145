#pragma once
#include <string>

#include "engine/wiring/Event.h"

namespace GameEvent {
// A talisman has been forged, told by its key: that of a power item gives its slot one more use, once a
// player.
inline constexpr EventType<std::string> ADD_ASSEMBLE_ITEM_TO_POWERUP_SLOT{"addAssembleItemToPowerUpSlot"};
}  // namespace GameEvent

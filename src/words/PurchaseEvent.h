#pragma once
#include "engine/wiring/Event.h"

// What gold and golden keys buy.
namespace CommandEvent {
// The panel that opens the gate before the highest level that the player has reached.
inline constexpr EventType<> SHOW_LEVEL_UNLOCK_UPSELL{"showLevelUnlockUpsell"};
}  // namespace CommandEvent

namespace GameEvent {
// A gate has been paid for and is saved as open; the map shows it.
inline constexpr EventType<> START_KEY_UNLOCK_ANIMATION{"startKeyUnlockAnimation"};
// The record holds less than a moment ago; whoever shows it reads it again.
inline constexpr EventType<> UPDATE_PLAYER_AVAILABLE_GOLD_AFTER_PURCHASE{
    "updatePlayerAvailableGoldAfterPurchase"};
inline constexpr EventType<> UPDATE_PLAYER_AVAILABLE_KEYS_AFTER_PURCHASE{
    "updatePlayerAvailableKeysAfterPurchase"};
}  // namespace GameEvent

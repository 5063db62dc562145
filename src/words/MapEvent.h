#pragma once
#include "engine/wiring/Event.h"

// The map: what greets the player there, how it changes, and what shows the change.
namespace CommandEvent {
inline constexpr EventType<> CHECK_FOR_MESSAGE_LEVEL_SELECT_MAP{"checkForMessageLevelSelectMap"};
inline constexpr EventType<> SHOW_TIDES_OF_TIME{"showTidesOfTime"};
}  // namespace CommandEvent

namespace GameEvent {
inline constexpr EventType<> END_KEY_UNLOCK_ANIMATION{"endKeyUnlockAnimation"};
inline constexpr EventType<> UPDATE_GOLD_LABEL_AFTER_QUEST_REWARD{"updateGoldLabelAfterQuestReward"};
inline constexpr EventType<> UPDATE_PLAYER_AVAILABLE_DISCS_AFTER_PURCHASE{
    "updatePlayerAvailableDiscsAfterPurchase"};
}  // namespace GameEvent

namespace MenuStateEvent {
// Everything on the map's screen but the map itself makes room for a story message, and comes back.
inline constexpr EventType<> ANIMATE_LEVEL_SELECT_MENUS_IN{"menuStateEvent/animateLevelSelectMenusIn"};
inline constexpr EventType<> ANIMATE_LEVEL_SELECT_MENUS_OUT{"menuStateEvent/animateLevelSelectMenusOut"};
}  // namespace MenuStateEvent

// Which story message the map shows.
namespace MessagingEvent {
inline constexpr EventType<> FIRST_NIGHT_MESSAGE{"firstNightMessage"};
inline constexpr EventType<> SECOND_DAY_MESSAGE{"secondDayMessage"};
inline constexpr EventType<> TIDES_OF_TIME{"tidesOfTime"};
}  // namespace MessagingEvent

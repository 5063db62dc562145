#pragma once
#include "engine/wiring/Event.h"

// The title screen, and the ways to it and from it.
namespace GameEvent {
inline constexpr EventType<> BACK_TO_COVER_ANIMATIONS{"backToCoverAnimations"};  // it is in front (again)
inline constexpr EventType<> TRANSITION_COVER_TO_CREDITS{"transitionCoverToCredits"};
inline constexpr EventType<> TRANSITION_COVER_TO_LEVEL_SELECT_MAP{"transitionCoverToLevelSelectMap"};
inline constexpr EventType<> TRANSITION_CREDITS_TO_COVER{"transitionCreditsToCover"};
inline constexpr EventType<> TRANSITION_GAME_TO_MAIN_MENU{"transitionGameToMainMenu"};
inline constexpr EventType<> TRANSITION_LEVEL_SELECT_MAP_TO_COVER{"transitionLevelSelectMapToCover"};
}  // namespace GameEvent

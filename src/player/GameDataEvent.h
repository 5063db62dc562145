#pragma once
#include "engine/wiring/Event.h"

namespace GameDataEvent {
inline constexpr EventType<> BOARD_IN_PROGRESS{"boardInProgress"};
inline constexpr EventType<> JUST_FINISHED_LEVEL_FALSE{"justFinishedLevelFalse"};
inline constexpr EventType<int> SCORE_UPDATED{"scoreUpdated"};  // the points of the level in play
}  // namespace GameDataEvent

namespace LeaderBoardEvent {
inline constexpr EventType<> POST_HIGH_SCORE{"postScore"};
}  // namespace LeaderBoardEvent

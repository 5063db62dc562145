#pragma once
#include "engine/wiring/Event.h"

namespace LeaderBoardEvent {
inline constexpr EventType<> HIGH_SCORES{"highScores"};  // to be shown
inline constexpr EventType<> HIGH_SCORES_CLOSE{"highScoresClose"};
inline constexpr EventType<> POST_HIGH_SCORE{"postScore"};
}  // namespace LeaderBoardEvent

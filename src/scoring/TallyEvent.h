#pragma once
#include "engine/wiring/Event.h"

// What a won level brought.
struct LevelResult {
  int starCount = 0;
  int levelScoreTotal = 0;
  int levelGoldTotal = 0;
};

namespace TallyEvent {
inline constexpr EventType<> QUICK_EXIT_EXECUTED{"quickExitExecuted"};
inline constexpr EventType<> TALLY_TIMER_BONUS{"tallyTimerBonus"};
inline constexpr EventType<> TIME_METER_IS_EMPTY{"timeMeterIsEmpty"};
inline constexpr EventType<LevelResult> UPDATE_LEVEL_STATS{"updateLevelStats"};
}  // namespace TallyEvent

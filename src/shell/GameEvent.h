#pragma once
#include "engine/wiring/Event.h"

// The general events of the game, sorted by name. The strings are the contract with the level and tip files:
// they stay as they are, odd spellings included.
namespace GameEvent {
inline constexpr EventType<> INITIALIZE_AND_RESET_VARIABLES{"initializeAndResetVariables"};
inline constexpr EventType<> LEVEL_ABANDONED{"levelAbandoned"};
inline constexpr EventType<> LEVEL_COMPLETE{"levelComplete"};
inline constexpr EventType<> LEVEL_RESTART{"levelRestart"};
inline constexpr EventType<> LEVEL_START_UP{"levelStartUp"};
inline constexpr EventType<> LEVEL_TEARDOWN{"levelTeardown"};
inline constexpr EventType<> LOOP_CYCLE_PAUSE{"loopCyclePause"};
inline constexpr EventType<> LOOP_CYCLE_RESUME{"loopCycleResume"};
}  // namespace GameEvent

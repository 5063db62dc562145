#pragma once
#include "engine/wiring/Event.h"

// What a won level brought.
struct LevelResult {
  int starCount = 0;
  int levelScoreTotal = 0;
  int levelGoldTotal = 0;
};

// What leaves the board of a level pays at once, and its end explains it.
namespace GoldFor {
inline constexpr int goldTile = 1, platinumTile = 5, bag = 10, coin = 20;
}  // namespace GoldFor

// The end of a level. The counts are told by whoever takes the tile away, or lets the pickup leave.
namespace TallyEvent {
inline constexpr EventType<> INCREMENT_GOLD_TILE{"incrementGoldTile"};
inline constexpr EventType<> INCREMENT_PICKUP_GOLD{"incrementPickupGold"};
inline constexpr EventType<> INCREMENT_PICKUP_GOLD_COIN{"incrementPickupGoldCoin"};
inline constexpr EventType<> INCREMENT_PLATINUM_TILE{"incrementPlatinumTile"};
inline constexpr EventType<> QUICK_EXIT_EXECUTED{"quickExitExecuted"};
inline constexpr EventType<> TALLY_TIMER_BONUS{"tallyTimerBonus"};
inline constexpr EventType<> TIME_METER_IS_EMPTY{"timeMeterIsEmpty"};
inline constexpr EventType<LevelResult> UPDATE_LEVEL_STATS{"updateLevelStats"};
}  // namespace TallyEvent

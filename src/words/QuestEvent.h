#pragma once
#include "engine/wiring/Event.h"

// Progress of the daily quests, each with the amount to add.
namespace QuestEvent {
inline constexpr EventType<int> QUEST_BOMB_SQUAD{"questBombSquad/questEvent"};
inline constexpr EventType<int> QUEST_DAREZIDO_LORD{"questDarezidoLord/questEvent"};
inline constexpr EventType<int> QUEST_FIRE_STAR{"questFireStar/questEvent"};
inline constexpr EventType<int> QUEST_GEMOLOGY{"questGemology/questEvent"};
inline constexpr EventType<int> QUEST_GHOST_PROTOCOL{"questGhostWatch/questEvent"};
inline constexpr EventType<int> QUEST_GILD_MASTER{"questGildMaster/questEvent"};
inline constexpr EventType<int> QUEST_GOLD_GIVER{"questGoldGiver/questEvent"};
inline constexpr EventType<int> QUEST_GOOD_AS_GOLD{"questGoodAsGold/questEvent"};
inline constexpr EventType<int> QUEST_GRAND_SCORE{"questGrandScore/questEvent"};
inline constexpr EventType<int> QUEST_LET_IT_RAIN{"questLetItRain/questEvent"};
inline constexpr EventType<int> QUEST_MATCH_FOUR_MANIA{"questMatchFourMania/questEvent"};
inline constexpr EventType<int> QUEST_MATCH_MAKER{"questMatchMaker/questEvent"};
inline constexpr EventType<int> QUEST_NIGHT_FORGER{"questNightForger/questEvent"};
inline constexpr EventType<int> QUEST_ORION_SIGNS{"questOrionSigns/questEvent"};
inline constexpr EventType<int> QUEST_REFORGER{"questReforger/questEvent"};
inline constexpr EventType<int> QUEST_RUNEOLOGY{"questRuneology/questEvent"};
inline constexpr EventType<int> QUEST_STORM_CLOUDS{"questStormClouds/questEvent"};
inline constexpr EventType<int> QUEST_STREAM_LINE{"questStreamLine/questEvent"};
inline constexpr EventType<int> QUEST_TREASURE_TROVE{"questTreasureTrove/questEvent"};
inline constexpr EventType<int> QUEST_WAVE_MAKER{"questWaveMaker/questEvent"};
}  // namespace QuestEvent

#pragma once
#include "engine/wiring/Event.h"

struct QuestVO;

// The daily quests: how they come and go, and what brings them forward. Each step of progress counts 1,
// whatever its data; only the points of QUEST_GRAND_SCORE count in full.
namespace QuestEvent {
inline constexpr EventType<> ADD_NEW_QUEST{"addNewQuest"};
inline constexpr EventType<QuestVO> AWARD_PLAYER_QUEST{"awardPlayerQuest"};        // it is complete
inline constexpr EventType<QuestVO> REMOVE_EXISTING_QUEST{"removeExistingQuest"};  // for its reward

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

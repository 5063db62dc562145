#pragma once
#include "engine/wiring/Event.h"

struct CountByType;

// Feats of the player, each sent once when it happens. GameDataController counts them.
namespace StatsEvent {
inline constexpr EventType<> AMPHORA_USED{"statsEvent/amphoraUsed"};
inline constexpr EventType<> ASSEMBLE_UNIQUE_TWENTY{"statsEvent/assembleUniqueTwenty"};
inline constexpr EventType<> BAGS_OF_GOLD{"statsEvent/bagsOfGold"};
inline constexpr EventType<> COLLECT_GOLD_TILES{"statsEvent/collectGoldTiles"};
inline constexpr EventType<> COLLECT_ITEMS{"statsEvent/collectItems"};
inline constexpr EventType<> DAILY_QUEST{"statsEvent/dailyQuest"};
inline constexpr EventType<> DAREZIDO{"statsEvent/darezido"};
inline constexpr EventType<> DEFEAT_BOSS{"statsEvent/defeatBoss"};
inline constexpr EventType<> FASHION_GEMSTONES{"statsEvent/fashionGemstones"};
inline constexpr EventType<CountByType> FAVORITE_POWERUP_STATS{"statsEvent/favoritePowerupStats"};
inline constexpr EventType<> FORGE_RUNESTONES{"statsEvent/forgeRunestones"};
inline constexpr EventType<> FORGE_TALISMANS{"statsEvent/forgeTalismans"};
inline constexpr EventType<> FROZEN_TILES{"statsEvent/frozenTiles"};
inline constexpr EventType<> GHOSTS{"statsEvent/ghosts"};
inline constexpr EventType<> GILD_TILE_METALLURGIST{"statsEvent/gildTileMetallurgist"};
inline constexpr EventType<> GOBLIN_BOMB{"statsEvent/goblinBomb"};
inline constexpr EventType<> HEARTS_OF_VALIANCE{"statsEvent/heartsOfValiance"};
inline constexpr EventType<> HOUR_GLASSES{"statsEvent/hourGlasses"};
inline constexpr EventType<> LIGHTNING_BOLT{"statsEvent/lightningBolt"};
inline constexpr EventType<> LOCKED_TILES{"statsEvent/lockedTiles"};
inline constexpr EventType<int> MATCH_OF_3{"matchOf3"};  // the type code of the pieces
inline constexpr EventType<int> MATCH_OF_4{"matchOf4"};
inline constexpr EventType<> MATCH_OF_4_RUNE{"statsEvent/matchOf4Rune"};
inline constexpr EventType<int> MATCH_OF_5{"matchOf5"};
inline constexpr EventType<> NIGHT_LEVEL{"statsEvent/nightLevel"};
inline constexpr EventType<> OPEN_GATE{"statsEvent/openGate"};
inline constexpr EventType<> ORIONS{"statsEvent/orions"};
inline constexpr EventType<> POOL_POWERUP_USED{"statsEvent/poolPowerupUsed"};
inline constexpr EventType<> POWER_UP_THE_POOL{"statsEvent/powerUpThePool"};
inline constexpr EventType<> RAIN_ATTACKS{"statsEvent/rainAttacks"};
inline constexpr EventType<> RATING_3_STAR{"statsEvent/rating3Star"};
inline constexpr EventType<> SHIELD_OF_RORIVEZO{"statsEvent/shieldOfRorivezo"};
inline constexpr EventType<> SNOW_FLAKE_TILES{"statsEvent/snowFlakeTiles"};
inline constexpr EventType<> STARFIRES{"statsEvent/starfires"};
inline constexpr EventType<> STORM_ATTACKS{"statsEvent/stormAttacks"};
inline constexpr EventType<> STREAM_ATTACKS{"statsEvent/streamAttacks"};
inline constexpr EventType<> SURGE_BOMB{"statsEvent/surgeBomb"};
inline constexpr EventType<> SURGE_CHARGE_USED{"statsEvent/surgeChargeUsed"};
inline constexpr EventType<> SURGE_HAMMER{"statsEvent/surgeHammer"};
inline constexpr EventType<> SURGE_STONES{"statsEvent/surgeStones"};
inline constexpr EventType<> SWAP_WAND{"statsEvent/swapWand"};
inline constexpr EventType<> WAVE_ATTACKS{"statsEvent/waveAttacks"};
inline constexpr EventType<> WRAITH{"statsEvent/wraith"};
}  // namespace StatsEvent

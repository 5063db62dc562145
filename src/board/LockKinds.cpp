#include "board/LockKinds.h"

#include <algorithm>
#include <iterator>

#include "words/ItemType.h"
#include "words/SoundEvent.h"
#include "words/StatsEvent.h"

namespace {
constexpr int no = neverWorks;

// In the order of `Lock`.
constexpr LockKind kindsOfLocks[] = {
    {.name = "TileSnowflake",
     .letter = 's',
     .pictures = "GB_Tiles/Snowflake",
     .mostHits = 3,
     .splinters = GameEvent::ADD_BROKEN_ICE_PIECES,
     .sound = SoundEvent::FX_SNOWFLAKE_BREAK,
     .burst = &GameEvent::ANIMATE_SNOW_OVER_OBJECT,
     .feat = &StatsEvent::SNOW_FLAKE_TILES,
     .covers = true,
     .stands = true,
     .outOfRuns = true,
     .wardsOff = false,
     .byGem = Struck::goesAlong,
     .byDarezido = Struck::breaksAlong,
     .byRainbow = Struck::breaks,
     .byBomb = Struck::breaksFirst,
     .byWaterBomb = Struck::shields,
     .byHammer = Struck::goesAlong,
     .byLightning = Struck::goesAlong,
     .worksFrom = {no, no, 0, no}},
    {.name = "TB_Chain",
     .letter = 'c',
     .pictures = "GB_TileBlockers/Lock",
     .mostHits = 2,
     .splinters = GameEvent::ADD_BROKEN_CHAIN_PIECES,
     .sound = SoundEvent::FX_LOCK_BREAK,
     .feat = &StatsEvent::LOCKED_TILES,
     .worksFrom = {0, 0, 0, 3},
     .wholeFrom = {5, 1, 2}},
    {.name = "TB_Ice",
     .letter = 'i',
     .pictures = "GB_TileBlockers/Ice",
     .mostHits = 2,
     .splinters = GameEvent::ADD_BROKEN_ICE_PIECES,
     .sound = SoundEvent::FX_ICE_CRACK,
     .feat = &StatsEvent::FROZEN_TILES,
     .stands = true,
     .worksFrom = {0, 0, 0, 2},
     .wholeFrom = {6, 2, 3}},
    {.name = "TB_Stone",
     .letter = 'k',
     .pictures = "GB_TileBlockers/Block",
     .mostHits = 4,
     .splinters = GameEvent::ADD_BROKEN_STONE_PIECES,
     .sound = SoundEvent::FX_STONE_BREAKING,
     .outOfRuns = true,
     .buriedType = ItemType::stone,
     .byGem = Struck::shields,
     .byBomb = Struck::wearsOff,
     .byWaterBomb = Struck::wearsOff,
     .byHammer = Struck::goesAlong,
     .byLightning = Struck::shields,
     .bySign = Struck::shields,
     .hammered = "hammerBreaksStoneBlock",
     .worksFrom = {4, no, 6, no}},
    {.name = "TB_SurgeStone",
     .letter = 'u',
     .pictures = "GB_TileBlockers/Stone",
     .mostHits = 1,
     .splinters = GameEvent::ADD_BROKEN_SURGE_STONE_PIECES,
     .sound = SoundEvent::FX_STONE_BREAKING,
     .holds = false,
     .outOfRuns = true,
     .buriedType = ItemType::surgeStone,
     .hidesItem = true,
     .byGem = Struck::holds,
     .byBomb = Struck::shields,
     .byWaterBomb = Struck::shields,
     .byHammer = Struck::goesAlong,
     .byLightning = Struck::holds,
     .bySign = Struck::holds,
     .hammered = "hammerBreaksSurgeStoneLock",
     .worksFrom = {3, no, no, no}},
};
static_assert(std::size(kindsOfLocks) == lockKinds);

template <class Value>
std::optional<Lock> find(Value LockKind::*field, Value value) {
  const auto* found = std::ranges::find(kindsOfLocks, value, field);
  if (found == std::end(kindsOfLocks)) return std::nullopt;
  return static_cast<Lock>(found - kindsOfLocks);
}
}  // namespace

const LockKind& kindOf(Lock lock) {
  return kindsOfLocks[static_cast<int>(lock)];
}

std::optional<Lock> lockNamed(std::string_view name) {
  return find(&LockKind::name, name);
}

std::optional<Lock> lockWritten(char letter) {
  return find(&LockKind::letter, letter);
}

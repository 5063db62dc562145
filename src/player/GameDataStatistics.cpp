// The part of GameDataController that counts the player's feats and awards badges for them.

#include <algorithm>
#include <array>

#include "player/GameDataController.h"
#include "player/Saturating.h"
#include "player/StatsEvent.h"
#include "progression/QuestEvent.h"
#include "shell/GameEvent.h"

namespace {

struct Feat {
  std::string_view key;  // of its badge
  int PlayerDataVO::*counter;
  const EventType<>* event;  // null if it has a handler of its own
  const EventType<int>* quest = nullptr;
  const char* attack = nullptr;  // for the statistics of sign attacks
};

// In the order of the badges' numbers.
constexpr std::array FEATS{
    Feat{"match3", &PlayerDataVO::totalMatch3, nullptr},
    Feat{"hourglasses", &PlayerDataVO::totalHourGlasses, &StatsEvent::HOUR_GLASSES},
    Feat{"goldbags", &PlayerDataVO::totalBagsOfGold, &StatsEvent::BAGS_OF_GOLD,
         &QuestEvent::QUEST_GOOD_AS_GOLD},
    Feat{"hearts", &PlayerDataVO::totalHeartsOfValiance, &StatsEvent::HEARTS_OF_VALIANCE},
    Feat{"surgestones", &PlayerDataVO::totalSurgeStones, &StatsEvent::SURGE_STONES},
    Feat{"frozenlocks", &PlayerDataVO::totalFrozenTiles, &StatsEvent::FROZEN_TILES},
    Feat{"chainlocks", &PlayerDataVO::totalLockedTiles, &StatsEvent::LOCKED_TILES},
    Feat{"darezido", &PlayerDataVO::totalDarezidoGems, &StatsEvent::DAREZIDO,
         &QuestEvent::QUEST_DAREZIDO_LORD},
    Feat{"orion", &PlayerDataVO::totalOrionGems, &StatsEvent::ORIONS, &QuestEvent::QUEST_ORION_SIGNS},
    Feat{"starfire", &PlayerDataVO::totalStarfireGems, &StatsEvent::STARFIRES, &QuestEvent::QUEST_FIRE_STAR},
    Feat{"surgestorm", &PlayerDataVO::totalStormAttacks, &StatsEvent::STORM_ATTACKS,
         &QuestEvent::QUEST_STORM_CLOUDS, "STORM"},
    Feat{"surgestream", &PlayerDataVO::totalStreamAttacks, &StatsEvent::STREAM_ATTACKS,
         &QuestEvent::QUEST_STREAM_LINE, "STREAM"},
    Feat{"surgewave", &PlayerDataVO::totalWaveAttacks, &StatsEvent::WAVE_ATTACKS,
         &QuestEvent::QUEST_WAVE_MAKER, "WAVE"},
    Feat{"surgerain", &PlayerDataVO::totalRainAttacks, &StatsEvent::RAIN_ATTACKS,
         &QuestEvent::QUEST_LET_IT_RAIN, "RAIN"},
    Feat{"surgepwr", &PlayerDataVO::totalPowerupThePool, &StatsEvent::POWER_UP_THE_POOL},
    Feat{"compose", &PlayerDataVO::totalFashionGemstones, &StatsEvent::FASHION_GEMSTONES,
         &QuestEvent::QUEST_GEMOLOGY},
    Feat{"collect", &PlayerDataVO::totalCollectItems, &StatsEvent::COLLECT_ITEMS,
         &QuestEvent::QUEST_TREASURE_TROVE},
    Feat{"consume", &PlayerDataVO::totalGoldTiles, &StatsEvent::COLLECT_GOLD_TILES,
         &QuestEvent::QUEST_GOLD_GIVER},
    Feat{"assemble", &PlayerDataVO::totalForgeTalismans, &StatsEvent::FORGE_TALISMANS,
         &QuestEvent::QUEST_REFORGER},
    Feat{"score", &PlayerDataVO::playerScore, nullptr},
    Feat{"charge", &PlayerDataVO::totalCharge, &StatsEvent::SURGE_CHARGE_USED},
    Feat{"poolpowerup", &PlayerDataVO::totalPoolPowerup, &StatsEvent::POOL_POWERUP_USED},
    Feat{"aot", &PlayerDataVO::totalAot, &StatsEvent::AMPHORA_USED},
    Feat{"match4rune", &PlayerDataVO::totalMatch4Rune, &StatsEvent::MATCH_OF_4_RUNE},
    Feat{"dailyquests", &PlayerDataVO::totalDailyQuests, &StatsEvent::DAILY_QUEST},
    Feat{"rating3star", &PlayerDataVO::totalRating3Star, &StatsEvent::RATING_3_STAR},
    Feat{"surgehammer", &PlayerDataVO::totalSurgeHammer, &StatsEvent::SURGE_HAMMER},
    Feat{"lightningbolt", &PlayerDataVO::totalLightningBolt, &StatsEvent::LIGHTNING_BOLT},
    Feat{"surgebomb", &PlayerDataVO::totalSurgeBomb, &StatsEvent::SURGE_BOMB},
    Feat{"swapwand", &PlayerDataVO::totalSwapWand, &StatsEvent::SWAP_WAND},
    Feat{"gate", &PlayerDataVO::totalGate, &StatsEvent::OPEN_GATE},
    Feat{"goblinbomb", &PlayerDataVO::totalGoblinBomb, &StatsEvent::GOBLIN_BOMB,
         &QuestEvent::QUEST_BOMB_SQUAD},
    Feat{"wraith", &PlayerDataVO::totalWraith, &StatsEvent::WRAITH},
    Feat{"nightlevel", &PlayerDataVO::totalNightLevel, &StatsEvent::NIGHT_LEVEL},
    Feat{"gild", &PlayerDataVO::totalMetallurgist, &StatsEvent::GILD_TILE_METALLURGIST,
         &QuestEvent::QUEST_GILD_MASTER},
    Feat{"assembleuniquetwenty", &PlayerDataVO::totalForgeTalismanUnique,
         &StatsEvent::ASSEMBLE_UNIQUE_TWENTY},
    Feat{"ghosts", &PlayerDataVO::totalGhosts, &StatsEvent::GHOSTS, &QuestEvent::QUEST_GHOST_PROTOCOL},
    Feat{"runestones", &PlayerDataVO::totalRunestones, &StatsEvent::FORGE_RUNESTONES,
         &QuestEvent::QUEST_RUNEOLOGY},
    Feat{"boss", &PlayerDataVO::totalBoss, &StatsEvent::DEFEAT_BOSS},
    Feat{"sof", &PlayerDataVO::totalSof, &StatsEvent::SHIELD_OF_RORIVEZO},
};

const Feat* findFeat(std::string_view key) {
  const auto feat = std::ranges::find(FEATS, key, &Feat::key);
  return feat == FEATS.end() ? nullptr : &*feat;
}

CountByType* findType(std::vector<CountByType>& counts, const std::string& type) {
  const auto entry = std::ranges::find(counts, type, &CountByType::type);
  return entry == counts.end() ? nullptr : &*entry;
}

}  // namespace

void GameDataController::wireStatistics(Wiring& wiring) {
  for (const Feat& feat : FEATS)
    if (feat.event) wiring.on(*feat.event, this, &GameDataController::countEvent);
  wiring.on(StatsEvent::MATCH_OF_3, this, &GameDataController::countMatchOf3);
  wiring.on(StatsEvent::MATCH_OF_4, this, &GameDataController::countMatchOf4);
  wiring.on(StatsEvent::MATCH_OF_5, this, &GameDataController::countMatch);
  wiring.on(StatsEvent::FAVORITE_POWERUP_STATS, this, &GameDataController::countPowerup);
  wiring.on(StatsEvent::SCORE_POINTS, this, &GameDataController::awardScoreBadge);
}

void GameDataController::countEvent(const Event& event) {
  const auto feat = std::ranges::find_if(
      FEATS, [&](const Feat& candidate) { return candidate.event && candidate.event->hash == event.hash; });
  countFeat(static_cast<size_t>(feat - FEATS.begin()));
}

void GameDataController::countFeat(size_t index) {
  const Feat& feat = FEATS[index];
  int& count = (*playerData).*feat.counter;
  saturatingAdd(count, 1);
  if (feat.attack) {
    std::vector<CountByType>& attacks = playerData->surgeAttackStats;
    if (CountByType* entry = findType(attacks, feat.attack))
      entry->val = count;
    else
      attacks.push_back({feat.attack, 1});
  }
  if (feat.quest) send(*feat.quest, 1);
  // Exactly, so that it is awarded once.
  if (index < badgeArray.size() && count == badgeArray[index].val) awardBadge(index);
}

void GameDataController::countMatchOf3(int type) {
  countMatch(type);
  countFeat(0);
}

void GameDataController::countMatchOf4(int type) {
  countMatch(type);
  if (playerData->isNightTime) send(StatsEvent::MATCH_OF_4_RUNE);
  send(QuestEvent::QUEST_MATCH_FOUR_MANIA, 1);
}

void GameDataController::countMatch(int type) {
  const std::string key = std::to_string(type);
  if (CountByType* entry = findType(playerData->itemStats, key))
    saturatingAdd(entry->val, 1);
  else
    playerData->itemStats.push_back({key, 1});
}

void GameDataController::countPowerup(const CountByType& use) {
  if (CountByType* entry = findType(playerData->usedPowerupStats, use.type))
    saturatingAdd(entry->val, use.val);
  else
    playerData->usedPowerupStats.push_back({use.type, 1});
}

void GameDataController::awardScoreBadge() {
  const auto index = static_cast<size_t>(findFeat("score") - FEATS.data());
  if (index >= badgeArray.size() || playerData->totalScorePoints < badgeArray[index].val) return;
  // Points come in heaps, so the count may jump past the threshold: only the list tells who has it already.
  if (!std::ranges::count(playerData->badges, static_cast<int>(index) + 1)) awardBadge(index);
}

void GameDataController::awardBadge(size_t index) {
  send(GameEvent::AWARD_PLAYER_BADGE, badgeArray[index]);
  playerData->badges.push_back(static_cast<int>(index) + 1);
  savePlayerProgress();
}

int GameDataController::getBadgeProgressByKey(std::string_view key) const {
  const Feat* feat = findFeat(key);
  return feat ? (*playerData).*feat->counter : 0;
}

int GameDataController::getTalismanProgressByKey(std::string_view key) const {
  constexpr std::array<std::string_view, 5> REWARDED{"Hammer", "Lightning", "Bomb", "Wand", "Surge Axe"};
  return std::ranges::count(REWARDED, key) ? playerData->playerHighestLevel : 0;
}

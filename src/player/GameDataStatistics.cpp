// The part of GameDataController that counts the player's feats and awards badges for them.

#include <algorithm>
#include <array>

#include "player/GameDataController.h"
#include "player/Saturating.h"
#include "words/GameEvent.h"
#include "words/QuestEvent.h"
#include "words/StatsEvent.h"

namespace {

struct Feat {
  std::string_view key;  // of its badge
  const char* title;
  const char* detail;
  int val;  // the count that earns the badge
  int PlayerDataVO::*counter;
  const EventType<>* event;  // null for matches, which have handlers of their own, and for the score
  const EventType<int>* quest = nullptr;
  const char* attack = nullptr;  // for the statistics of sign attacks
};

// In the order of the badges' numbers.
constexpr std::array FEATS{
    Feat{"match3", "Gem Collector", "Make 1,000 Match 3's", 1000, &PlayerDataVO::totalMatch3, nullptr},
    Feat{"hourglasses", "Sands Of Time", "Collect 10 Hourglasses", 10, &PlayerDataVO::totalHourGlasses,
         &StatsEvent::HOUR_GLASSES},
    Feat{"goldbags", "Rolled Gold", "Collect 15 Bags of Gold", 15, &PlayerDataVO::totalBagsOfGold,
         &StatsEvent::BAGS_OF_GOLD, &QuestEvent::QUEST_GOOD_AS_GOLD},
    Feat{"hearts", "Prince Of Valiance", "Collect 20 Hearts of Valiance", 20,
         &PlayerDataVO::totalHeartsOfValiance, &StatsEvent::HEARTS_OF_VALIANCE},
    Feat{"surgestones", "Surge Lord", "Clear 100 Surge Stones", 100, &PlayerDataVO::totalSurgeStones,
         &StatsEvent::SURGE_STONES},
    Feat{"frozenlocks", "Ice Breaker", "Break 500 frozen tiles", 500, &PlayerDataVO::totalFrozenTiles,
         &StatsEvent::FROZEN_TILES},
    Feat{"chainlocks", "Fetter Free", "Break 500 locked tiles", 500, &PlayerDataVO::totalLockedTiles,
         &StatsEvent::LOCKED_TILES},
    Feat{"darezido", "Darezido Overlord", "Form 300 Darezido Gems", 300, &PlayerDataVO::totalDarezidoGems,
         &StatsEvent::DAREZIDO, &QuestEvent::QUEST_DAREZIDO_LORD},
    Feat{"orion", "Orion's Belt", "Form 200 Orion Gems", 200, &PlayerDataVO::totalOrionGems,
         &StatsEvent::ORIONS, &QuestEvent::QUEST_ORION_SIGNS},
    Feat{"starfire", "Fire Forger", "Form 200 Starfire Gems", 200, &PlayerDataVO::totalStarfireGems,
         &StatsEvent::STARFIRES, &QuestEvent::QUEST_FIRE_STAR},
    Feat{"surgestorm", "Storm Adept", "Send 100 Storm Attacks", 100, &PlayerDataVO::totalStormAttacks,
         &StatsEvent::STORM_ATTACKS, &QuestEvent::QUEST_STORM_CLOUDS, "STORM"},
    Feat{"surgestream", "Stream Adept", "Send 200 Stream Attacks", 200, &PlayerDataVO::totalStreamAttacks,
         &StatsEvent::STREAM_ATTACKS, &QuestEvent::QUEST_STREAM_LINE, "STREAM"},
    Feat{"surgewave", "Wave Adept", "Send 300 Wave Attacks", 300, &PlayerDataVO::totalWaveAttacks,
         &StatsEvent::WAVE_ATTACKS, &QuestEvent::QUEST_WAVE_MAKER, "WAVE"},
    Feat{"surgerain", "Rain Adept", "Send 400 Rain Attacks", 400, &PlayerDataVO::totalRainAttacks,
         &StatsEvent::RAIN_ATTACKS, &QuestEvent::QUEST_LET_IT_RAIN, "RAIN"},
    Feat{"surgepwr", "Prince Of The Pool", "Power up the Pool 100 times", 100,
         &PlayerDataVO::totalPowerupThePool, &StatsEvent::POWER_UP_THE_POOL},
    Feat{"compose", "Gem Crafter", "Fashion 100 Gemstones", 100, &PlayerDataVO::totalFashionGemstones,
         &StatsEvent::FASHION_GEMSTONES, &QuestEvent::QUEST_GEMOLOGY},
    Feat{"collect", "Treasure Hunter", "Collect 100 items", 100, &PlayerDataVO::totalCollectItems,
         &StatsEvent::COLLECT_ITEMS, &QuestEvent::QUEST_TREASURE_TROVE},
    Feat{"consume", "Refiner's Fire", "Collect 10,000 Gold Tiles", 10000, &PlayerDataVO::totalGoldTiles,
         &StatsEvent::COLLECT_GOLD_TILES, &QuestEvent::QUEST_GOLD_GIVER},
    Feat{"assemble", "Gifting Hands", "Forge 100 Talismans", 100, &PlayerDataVO::totalForgeTalismans,
         &StatsEvent::FORGE_TALISMANS, &QuestEvent::QUEST_REFORGER},
    // Looks earned as soon as the score is reached, without an award.
    Feat{"score", "Score Lord", "Score 1,000,000 points", 1000000, &PlayerDataVO::playerScore, nullptr},
    Feat{"charge", "Sir Charge", "Use 30 Surge Charges", 30, &PlayerDataVO::totalCharge,
         &StatsEvent::SURGE_CHARGE_USED},
    Feat{"poolpowerup", "Got the Power", "Use 10 Pool Power-Ups", 10, &PlayerDataVO::totalPoolPowerup,
         &StatsEvent::POOL_POWERUP_USED},
    Feat{"aot", "Amphorite", "Use 10 Amphoras of Time", 10, &PlayerDataVO::totalAot,
         &StatsEvent::AMPHORA_USED},
    Feat{"match4rune", "Rune Collector", "Make 500 Rune Match 4s", 500, &PlayerDataVO::totalMatch4Rune,
         &StatsEvent::MATCH_OF_4_RUNE},
    Feat{"dailyquests", "Quest Adept", "Complete 100 Daily Quests", 100, &PlayerDataVO::totalDailyQuests,
         &StatsEvent::DAILY_QUEST},
    Feat{"rating3star", "Star Lord", "Earn thirty 3 Star Ratings", 30, &PlayerDataVO::totalRating3Star,
         &StatsEvent::RATING_3_STAR},
    Feat{"surgehammer", "Hyper Smight", "Use 100 Surge Hammers", 100, &PlayerDataVO::totalSurgeHammer,
         &StatsEvent::SURGE_HAMMER},
    Feat{"lightningbolt", "Light Striker", "Ignite 100 lighting bolts", 100,
         &PlayerDataVO::totalLightningBolt, &StatsEvent::LIGHTNING_BOLT},
    Feat{"surgebomb", "Blast Caster", "Explode 100 Surge Bombs", 100, &PlayerDataVO::totalSurgeBomb,
         &StatsEvent::SURGE_BOMB},
    Feat{"swapwand", "Wonder Wand", "Swap 100 items", 100, &PlayerDataVO::totalSwapWand,
         &StatsEvent::SWAP_WAND},
    Feat{"gate", "Locksmith", "Unlock 5 Gates", 5, &PlayerDataVO::totalGate, &StatsEvent::OPEN_GATE},
    Feat{"goblinbomb", "Boom Goblin", "Defuse 500 Bombs", 500, &PlayerDataVO::totalGoblinBomb,
         &StatsEvent::GOBLIN_BOMB, &QuestEvent::QUEST_BOMB_SQUAD},
    Feat{"wraith", "Wraith Wrangler", "Dispel 100 Wraiths", 100, &PlayerDataVO::totalWraith,
         &StatsEvent::WRAITH},
    Feat{"nightlevel", "Duskmere Knight", "Complete 100 Night Levels", 100, &PlayerDataVO::totalNightLevel,
         &StatsEvent::NIGHT_LEVEL},
    Feat{"gild", "Metallurgist", "Gild 5,000 tiles with gold", 5000, &PlayerDataVO::totalMetallurgist,
         &StatsEvent::GILD_TILE_METALLURGIST, &QuestEvent::QUEST_GILD_MASTER},
    Feat{"assembleuniquetwenty", "Artful Adept", "Forge 20 unique talismans", 20,
         &PlayerDataVO::totalForgeTalismanUnique, &StatsEvent::ASSEMBLE_UNIQUE_TWENTY},
    Feat{"ghosts", "Ghost Chaser", "Capture 1,000 ghosts", 1000, &PlayerDataVO::totalGhosts,
         &StatsEvent::GHOSTS, &QuestEvent::QUEST_GHOST_PROTOCOL},
    Feat{"runestones", "Rune Crafter", "Fashion 250 Runestones", 250, &PlayerDataVO::totalRunestones,
         &StatsEvent::FORGE_RUNESTONES, &QuestEvent::QUEST_RUNEOLOGY},
    Feat{"boss", "Big Boss Man", "Defeat 100 Bosses", 100, &PlayerDataVO::totalBoss,
         &StatsEvent::DEFEAT_BOSS},
    Feat{"sof", "Gift of Rorivezo", "Unlock 250 Shields of Rorivezo", 250, &PlayerDataVO::totalSof,
         &StatsEvent::SHIELD_OF_RORIVEZO},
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

std::vector<Badge> GameDataController::makeBadges() {
  std::vector<Badge> badges;
  for (const Feat& feat : FEATS)
    badges.push_back(
        {feat.title, static_cast<int>(badges.size()) + 1, feat.detail, std::string(feat.key), feat.val});
  return badges;
}

void GameDataController::wireStatistics(Wiring& wiring) {
  for (size_t i = 0; i < FEATS.size(); i++)
    if (FEATS[i].event) wiring.on(*FEATS[i].event, [this, i] { countFeat(i); });
  wiring.on(StatsEvent::NIGHT_LEVEL, [this] { playerData->unfiledWin.isCounted = true; });
  wiring.on(StatsEvent::MATCH_OF_3, this, &GameDataController::countMatchOf3);
  wiring.on(StatsEvent::MATCH_OF_4, this, &GameDataController::countMatchOf4);
  wiring.on(StatsEvent::MATCH_OF_5, this, &GameDataController::countMatch);
  wiring.on(StatsEvent::FAVORITE_POWERUP_STATS, this, &GameDataController::countPowerup);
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
  // The same feat may end a quest, which is saved. A record with this count, and without its badge, would
  // never earn it.
  saveTogether([&] {
    if (feat.quest) send(*feat.quest, 1);
    // Exactly, so that it is awarded once.
    if (count == badgeArray[index].val) awardBadge(index);
  });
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

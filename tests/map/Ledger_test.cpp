#include <random>

#include "GameWorld.h"
#include "player/LevelGates.h"
#include "player/Shop.h"
#include "progression/QuestController.h"
#include "progression/Upgrades.h"
#include "words/CommandEvent.h"
#include "words/Constants.h"

namespace {

int openGates(const PlayerDataVO& record) {
  int open = 0;
  for (const int level : {26, 51, 76, 101, 126, 151}) open += record.*LevelGates::before(level);
  return open;
}

int runningTimers(const PlayerDataVO& record) {
  return (record.playerStoredQuestTime != 0) + (record.playerStoredQuest2Time != 0) +
         (record.playerStoredQuest3Time != 0);
}

// Whoever finds the second record after the first has paid for all that is new, and for nothing else.
void expectPaid(const PlayerDataVO& before, const PlayerDataVO& after) {
  int gold = after.playerGold - before.playerGold, discs = after.playerDiscs - before.playerDiscs,
      keys = after.playerGoldenKeys - before.playerGoldenKeys;
  for (const ShopItem& item : shopItems) gold += (after.*item.count - before.*item.count) * item.price(after);
  if (const int opened = openGates(after) - openGates(before))
    keys < 0 ? keys += opened : gold += LevelGates::price * opened;
  if (before.isNightTime != after.isNightTime) discs < 0 ? discs += 1 : gold += 3000;
  if (before.playerLives < Constants::MAX_PLAYER_LIVES && after.playerLives == Constants::MAX_PLAYER_LIVES)
    gold += GameDataController::FULL_HEARTS_PRICE;
  for (const QuestVO& quest : before.playerCurrentQuests)
    if (!std::ranges::count(after.playerCurrentQuests, quest.quest, &QuestVO::quest)) gold -= quest.reward;
  EXPECT_EQ(gold, 0);
  EXPECT_EQ(discs, 0);
  EXPECT_EQ(keys, 0);
  EXPECT_GE(after.playerCurrentQuests.size() + runningTimers(after), QuestController::MOST_QUESTS);
  int stars = 0;
  for (const UpgradePath& path : upgradePaths)
    for (int step = 0; step < path.bought(after); ++step) stars += UpgradePath::cost(step);
  EXPECT_EQ(after.playerStarsSpent, stars);
}

// The device may die after any save. A finger that buys, collects, upgrades and takes back in any order,
// while the clock is set forward and back, leaves books that balance in each of them.
TEST(Ledger, BalancesInEverySaveOnTheMap) {
  GameWorld world;
  world.hand().waitForMap();
  std::minstd_rand chance;
  const auto below = [&](int limit) { return static_cast<int>(chance() % limit); };
  double time = 1.8e12;
  world.get<QuestController>().now = [&] { return time; };

  PlayerDataVO& record = *world.get<GameDataController>().playerData;
  for (int level = 1; level < 60; ++level)
    record.levelStats.push_back({.level = level, .rating = 3, .ratingNight = 3});
  PlayerDataVO last;
  world.engine().wiring.events().watch([&](const Event& event) {
    if (event.name != PlayerDataEvent::SAVE_PLAYER_PROGRESS.name) return;
    expectPaid(last, record);
    last = record;
  });
  std::map<std::string, int> pressed{{"MAP_Sundail/0000", 0},
                                     {"MAP_Sundail/0001", 0},
                                     {"MAP_ButtonAdd/Up_0000", 0},
                                     {"MAP_Buttons/ButtonShopUp_0000", 0},
                                     {"MAP_Buttons/ButtonQuestUp_0000", 0},
                                     {"MAP_Buttons/ButtonUpgradeUp_0000", 0},
                                     {"USE DISC", 0},
                                     {"USE KEY", 0},
                                     {"3,000", 0},
                                     {"6,000", 0},
                                     {"PURCHASE", 0},
                                     {"Collect", 0},
                                     {"UPGRADE", 0},
                                     {"UNDO", 0},
                                     {"RESET", 0},
                                     {"DONE", 0},
                                     {"Map_ButtonClose/Up_0000", 0}};
  for (int round = 0; round < 60 && !testing::Test::HasFailure(); ++round) {
    record.playerGold = below(20000);
    record.playerDiscs = below(3);
    record.playerGoldenKeys = below(3);
    record.playerLives = 1 + below(5);
    record.playerHighestLevel = 25 * (1 + round % 6) + 1;
    for (QuestVO& quest : record.playerCurrentQuests) quest.questComplete = below(2) == 1;
    last = record;
    time += (below(8) - 2) * 5e7;
    if (below(2)) world.send(CommandEvent::SHOW_LEVEL_UNLOCK_UPSELL);
    for (int taps = 0; taps < 60; ++taps) {
      auto& [button, times] = *std::next(pressed.begin(), below(static_cast<int>(pressed.size())));
      for (int twice = 0; twice < 2; ++twice) {
        if (world.sees(button)) world.press(button), ++times;
        world.advance(0.02 * below(8));
      }
      if (world.sees("Shop") && below(2)) world.tap(409 + 112 * below(4), 334);
      world.advance(0.05 * below(20));
    }
  }
  for (const auto& [button, times] : pressed) EXPECT_GT(times, 10) << button;  // or nothing was tried
}

}  // namespace

#include "progression/Upgrades.h"

#include <gmock/gmock.h>

#include "GameWorld.h"
#include "player/GameDataController.h"
#include "player/Player.h"
#include "progression/UpgradesController.h"

namespace {
using Place = UpgradesController::Place;

struct UpgradesTest : testing::Test {
  GameWorld world{{}, [](Container& wiring) {
                    addPlayer(wiring);
                    wiring.bean<UpgradesController>();
                  }};
  GameDataController& player = world.get<GameDataController>();
  UpgradesController& upgrades = world.get<UpgradesController>();
  PlayerDataVO& record = *player.playerData;

  // Won by day and by night, as far as a level has stars.
  void earn(int stars) {
    record.levelStats.clear();
    for (int level = 1; stars > 0; ++level, stars -= 6)
      record.levelStats.push_back(
          {.level = level, .rating = std::min(stars, 3), .ratingNight = std::clamp(stars - 3, 0, 3)});
  }
  void setCounts(const std::array<int, 4>& counts) {
    for (size_t i = 0; i < counts.size(); ++i) record.*upgradePaths[i].count = counts[i];
  }
  long savesAtTheEnd() {
    world.events.clear();
    upgrades.end();
    return world.count("savePlayerProgress");
  }
};

TEST_F(UpgradesTest, SellsTheNextStepOfAPathToWhoeverHasTheStars) {
  const struct {
    int stars;
    std::array<int, 4> bought;
    Place place;
    bool isForSale, isAnyForSale;
  } cases[] = {
      {9, {}, {0, 0}, false, false},
      {10, {}, {0, 0}, true, true},
      {100, {0, 1, 0, 0}, {1, 2}, false, true},
      {100, {0, 1, 0, 0}, {1, 1}, true, true},
      {100, {0, 1, 0, 0}, {1, 0}, false, true},
      {34, {5, 5, 5, 5}, {3, 5}, false, false},
      {35, {6, 6, 6, 5}, {3, 5}, true, true},
      {999, {6, 6, 6, 6}, {0, 6}, false, false},
      {14, {1, 6, 1, 1}, {2, 1}, false, false},
      {15, {1, 6, 1, 1}, {2, 1}, true, true},
      {10, {-3, 9, 6, 6}, {0, 0}, true, true},  // from a damaged file
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(&c - cases);
    earn(c.stars);
    setCounts(c.bought);
    EXPECT_EQ(upgrades.isForSale(c.place.path, c.place.step), c.isForSale);
    EXPECT_EQ(isAnUpgradeAvailable(player), c.isAnyForSale);
  }
}

TEST_F(UpgradesTest, SuggestsTheFirstPathThatGoesOn) {
  EXPECT_EQ(upgrades.suggestion(), (Place{0, 0}));
  setCounts({6, 4, 0, 0});
  EXPECT_EQ(upgrades.suggestion(), (Place{1, 4}));
  setCounts({6, 6, 6, 6});
  EXPECT_EQ(upgrades.suggestion(), (Place{0, 0}));
}

TEST_F(UpgradesTest, APurchaseIsPaidForAtOnce) {
  earn(540);
  upgrades.begin();
  for (int steps = 1; isAnUpgradeAvailable(player); ++steps) {
    ASSERT_LE(steps, 24);
    const Place next = upgrades.suggestion();
    const int before = player.starsAvailable();
    upgrades.buy(next.path);
    EXPECT_EQ(record.*upgradePaths[next.path].count, next.step + 1);
    EXPECT_EQ(player.starsAvailable(), before - UpgradePath::cost(next.step));
  }
  for (const UpgradePath& path : upgradePaths) EXPECT_EQ(record.*path.count, 6);
  EXPECT_EQ(player.starsAvailable(), 0);
  EXPECT_EQ(savesAtTheEnd(), 1);
}

TEST_F(UpgradesTest, UndoGoesBackToTheBeginningAndResetToNothing) {
  earn(60);
  upgrades.begin();
  upgrades.buy(0);
  upgrades.buy(0);
  upgrades.end();

  upgrades.begin();
  upgrades.buy(2);
  upgrades.reset();
  EXPECT_EQ(player.starsAvailable(), 60);
  for (const UpgradePath& path : upgradePaths) EXPECT_EQ(record.*path.count, 0);
  upgrades.buy(3);
  upgrades.undo();
  EXPECT_EQ(player.starsAvailable(), 35);
  EXPECT_EQ(record.hammerUpgrades, 2);
  EXPECT_EQ(record.bombUpgrades + record.wandUpgrades, 0);
  EXPECT_EQ(savesAtTheEnd(), 0);

  upgrades.reset();
  upgrades.buy(0);
  upgrades.buy(0);
  EXPECT_EQ(savesAtTheEnd(), 0) << "bought back";
  upgrades.reset();
  EXPECT_EQ(savesAtTheEnd(), 1);
  EXPECT_EQ(record.playerStarsSpent, 0);
}

TEST_F(UpgradesTest, UndoIsSavedWhenTheGameWasPutAsideBeforeIt) {
  earn(60);
  upgrades.begin();
  upgrades.buy(0);
  world.game().deactivate();
  upgrades.undo();
  EXPECT_EQ(savesAtTheEnd(), 1);
}

}  // namespace

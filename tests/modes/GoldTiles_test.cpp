#include "modes/GoldTiles.h"

#include <gmock/gmock.h>

#include "modes/ModeWorld.h"

namespace {
using testing::ElementsAre;

const std::string rules = "pmode='consume' lmode='turn' turns='2'";
const std::string gold =
    "<g type='tile' idx='1' clip='TileBaseGold' x='1' y='8'/>"
    "<g type='tile' idx='1' clip='TileBaseGold' x='2' y='8'/>"
    "<g type='tile' idx='2' clip='TileBasePlatinum' x='2' y='8'/>";

TEST(GoldTilesTest, TheLevelIsWonWithTheLastOne) {
  ModeWorld world(rules, gold);
  const auto& mode = world.get<ConsumeItemController>();
  EXPECT_EQ(mode.itemGoal, 2);
  world.spendTurn();
  EXPECT_EQ(mode.itemCurrentCount, 1) << "the platinum went first";
  EXPECT_EQ(world.count("consumeItemGoalComplete"), 0);
  world.spendTurn();
  EXPECT_EQ(mode.itemCurrentCount, 2);
  EXPECT_TRUE(world.sees("2"));
  EXPECT_THAT(world.outcome(), ElementsAre("levelComplete", "showLevelComplete"));

  world.restart();
  EXPECT_EQ(mode.itemCurrentCount, 0);
  EXPECT_EQ(mode.itemGoal, 2);
}

TEST(GoldTilesTest, ATileThatIsLeftLosesTheLevel) {
  ModeWorld world(rules, gold + "<g type='tile' idx='1' clip='TileBaseGold' x='8' y='8'/>");
  world.spendTurn();
  world.spendTurn();
  EXPECT_THAT(world.outcome(), ElementsAre("decrementLives", "levelFailed outOfTurns"));
}
}  // namespace

#include "modes/Vials.h"

#include <gmock/gmock.h>

#include "board/FindAndRemoveMatchesController.h"
#include "modes/ModeWorld.h"
#include "modes/Tower.h"

namespace {
using testing::ElementsAre;

// By day only: the night has pieces of its own.
struct ComposeWorld : ModeWorld {
  explicit ComposeWorld(const std::string& rules)
      : ModeWorld(rules + " pcs='Gem_Purple,Gem_White,Gem_Blue,Gem_Green,Gem_Yellow,Gem_Orange'", "",
                  "<state id='2' lmode='turn' turns='9' pmode='score' goal='9'><gl><g type='tile' idx='0' "
                  "x='1' y='1'/>"
                  "<g type='tile' idx='0' x='2' y='1'/><g type='tile' idx='0' x='3' y='1'/></gl></state>") {}
};

TEST(VialsTest, ARunOfThreePlainGemsCounts) {
  struct {
    const char *row, *above;  // at the foot of the board, and what is pushed down into it
    bool chained;
    int count;
  } const cases[] = {{"PPWB", "..P", false, 1},
                     {"PPWB", "..P", true, 0},
                     {"PPWPB", "..P", false, 0},
                     {"PPWPB", "..P", true, 0},
                     {"GGWB", "..G", false, 0}};
  for (const auto& c : cases) {
    SCOPED_TRACE(std::string(c.row) + (c.chained ? " with a chain" : ""));
    ComposeWorld world("pmode='compose' compose='2,2' lmode='turn' turns='9'");
    world.paint(0, 7, c.row);
    world.paint(0, 6, c.above);
    if (c.chained) world.board().item(0, 7)->addLock(Lock::chain);
    world.push(2, 6, 'S');
    ASSERT_TRUE(world.advanceUntil([&] { return world.count("addNewPieces") > 0; }));
    EXPECT_EQ(world.get<ComposeItemController>().goalList[0].count, c.count);
    EXPECT_EQ(world.count("composeItemGoalComplete"), 0) << "it takes two, and two of white";
  }
}

TEST(VialsTest, OfTwoRunsTheFirstFillsTheVialAndWins) {
  ComposeWorld world("pmode='compose' compose='1' lmode='turn' turns='9'");
  world.paint(0, 3, "PPP");
  world.paint(0, 7, "PPP");
  world.send(GameEvent::FIND_AND_REMOVE_MATCHES);
  EXPECT_EQ(world.get<ComposeItemController>().goalList[0].count, 1);
  EXPECT_EQ(world.get<FindAndRemoveMatchesController>().removeMatchesAnimationCount, 1);
  EXPECT_EQ(world.count("composeItemGoalComplete"), 1);
  EXPECT_THAT(world.outcome(), ElementsAre("levelComplete", "showLevelComplete"));
  EXPECT_EQ(world.count("statsEvent/fashionGemstones"), 1) << "the gemstone was waited for";
}

TEST(TowerTest, WishesForOneColourAfterTheOtherAndWinsWithTheLastTurn) {
  ComposeWorld world("pmode='composeseries' compose='1,0,2' lmode='turn' turns='3'");
  const auto& mode = world.get<ComposeItemSeriesMediator>();
  const auto grant = [&] {
    const char letter = mode.wish.piece == "Gem_Purple" ? 'P' : 'B';
    world.fill();
    world.paint(0, 7, {letter});
    world.matchCorner();
  };
  for (int turn = 1; turn < 3; ++turn) {
    grant();
    world.hand().waitForRest();
    ASSERT_TRUE(world.advanceUntil([&] { return !mode.wish.piece.empty(); })) << turn;
  }
  EXPECT_EQ(world.count("statsEvent/forgeRunestones"), 1);
  grant();
  ASSERT_TRUE(world.advanceUntil([&] { return mode.wish.piece.empty(); }));
  EXPECT_EQ(world.count("composeItemSeriesGoalComplete"), 0) << "its stone has yet to drop";
  EXPECT_THAT(world.outcome(), ElementsAre("levelComplete", "showLevelComplete"));
}
}  // namespace

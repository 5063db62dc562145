#include "media/BoardLights.h"

#include "board/BoardWorld.h"
#include "engine/motion/Clocks.h"
#include "player/GlobalPrefsModel.h"
#include "words/BoardRequests.h"

namespace {
struct BoardLightsTest : testing::Test {
  BoardWorld world{"RGRR/GBPB"};
  const DisplayObject& board = *world.view().centeringContainer;

  // How deep a run of a cascade presses the board down.
  double kick(int run) {
    double depth = 0;
    world.send(GameEvent::SHOW_BURST_MULTIPLIER, {world.item(0, 0), run});
    for (int step = 0; step < 30; ++step) {
      world.engine().step();
      depth = std::max(depth, -board.pivotY);
    }
    EXPECT_EQ(board.pivotY, 0) << "it comes to rest where it was";
    return depth;
  }
};

TEST_F(BoardLightsTest, KicksGrowFromTheFourthRunOfACascadeOn) {
  EXPECT_EQ(kick(3), 0);
  const double fourth = kick(4);
  EXPECT_GT(fourth, 0);
  EXPECT_GT(kick(8), fourth);
  world.get<GlobalPrefsModel>().visualFxOn = false;
  EXPECT_EQ(kick(8), 0);
}

TEST_F(BoardLightsTest, AKickThatIsCutShortLeavesTheBoardInItsPlace) {
  world.send(GameEvent::SHOW_BURST_MULTIPLIER, {world.item(0, 0), 9});
  world.advance(0.05);
  EXPECT_NE(board.pivotY, 0);
  world.engine().clocks.game.purge();
  EXPECT_EQ(board.pivotY, 0);
}
}  // namespace

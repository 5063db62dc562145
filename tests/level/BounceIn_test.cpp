#include <gmock/gmock.h>

#include "board/BoardWorld.h"
#include "engine/Random.h"
#include "level/LevelWorld.h"
#include "level/PiecesBounceInAtStartCommand.h"

namespace {
struct BounceInTest : testing::Test {
  BoardWorld world{std::string("RGPBWYORGP/GPBWYORGPB/PBWYORGPBW/BWYORGPBWY/WYORGPBWYO/"
                               "YORGPBWYOR/ORGPBWYORG/RGPBWYORGP/GPBWYORGPB/PBWYORGPBW"),
                   [](Container& wiring) {
                     BoardWorld::parts(wiring);
                     wiring.command<PiecesBounceInAtStartCommand>(GameEvent::PIECES_BOUNCE_IN_AT_START);
                   }};

  std::string fallen;

  void start() {
    fallen.clear();
    world.send(GameStateEvent::SET_CURRENT_STATE, BoardState::INITIALIZE);
    world.send(GameStateEvent::IS_DROPPING, false);
    world.send(GameEvent::PIECES_BOUNCE_IN_AT_START);
  }
  // The columns in the order in which they begin to fall, those of one moment in brackets.
  std::string order(double seconds) {
    std::string text;
    for (int steps = 0; steps < seconds * stepsPerSecond; ++steps) {
      std::string now;
      world.engine().step();
      for (int column = 0; column < GameBoardModel::columns; ++column) {
        const char name = static_cast<char>('0' + column);
        const GameItem* lowest = world.item(column, 9);
        if (lowest->y > 9 * GameBoardModel::spacing - 645 && fallen.find(name) == std::string::npos)
          now += name;
      }
      fallen += now;
      text += now.size() > 1 ? "(" + now + ")" : now;
    }
    return text;
  }
};

TEST_F(BounceInTest, ComesInOneOfFourOrdersAndThenTheLevelBegins) {
  std::set<std::string> orders;
  for (int seed = 0; seed < 24; ++seed) {
    world.engine().random.seed(seed);
    world.events.clear();
    start();
    orders.insert(order(6));
    EXPECT_EQ(world.count("showBeginMessage"), 1);
    for (int column = 0; column < 10; ++column)
      for (int row = 0; row < 10; ++row) EXPECT_EQ(world.item(column, row)->y, row * GameBoardModel::spacing);
  }
  EXPECT_THAT(orders, testing::ElementsAre("(09)(18)(27)(36)(45)", "(45)(36)(27)(18)(09)", "0123456789",
                                           "9876543210"));
}

TEST(EntranceTest, PiecesPassBehindTheFrame) {
  LevelWorld world;
  ASSERT_TRUE(world.advanceUntil([&] { return world.count("piecesBounceInAtStart") == 1; }));
  int above = 0;
  while (!world.get<GameStateController>().takesTaps()) {
    for (const auto& column : world.board().grid)
      for (const auto& item : column)
        if (item && item->isDropping() && item->y < -GameBoardModel::spacing) {
          ++above;
          ASSERT_TRUE(static_cast<DisplayObject&>(*item).clip);
        }
    world.engine().step();
  }
  EXPECT_GT(above, 100);
}

constexpr int leftToRight = 0;  // a seed

TEST_F(BounceInTest, WaitsForAPauseAndGoesOnWhereItWas) {
  world.engine().random.seed(leftToRight);
  start();
  const std::string before = order(1.0);
  world.send(GameEvent::LOOP_CYCLE_PAUSE);
  EXPECT_EQ(order(5), "");
  EXPECT_EQ(world.count("showBeginMessage"), 0);
  world.send(GameEvent::LOOP_CYCLE_RESUME);
  EXPECT_EQ(before + order(6), "0123456789");
  EXPECT_EQ(world.count("showBeginMessage"), 1);
}

TEST_F(BounceInTest, WaitsForTheOtherHalfOfABoardInTwoParts) {
  world.board("RG######RG");
  world.engine().random.seed(leftToRight);
  start();
  ASSERT_TRUE(world.advanceUntil([&] { return world.count("showBeginMessage") > 0; }));
  EXPECT_EQ(world.item(9, 0)->y, 0);
  world.advance(5);
  EXPECT_EQ(world.count("showBeginMessage"), 1);
}

TEST_F(BounceInTest, OneThatIsCutOffLeavesNothingBehind) {
  start();
  world.advance(1);
  world.board("RG/GR");
  world.advance(10);
  EXPECT_EQ(world.count("showBeginMessage"), 0);
  start();
  world.advance(6);
  EXPECT_EQ(world.count("showBeginMessage"), 1);
}
}  // namespace

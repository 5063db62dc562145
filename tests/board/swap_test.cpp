#include "BoardWorld.h"

namespace {
TEST(SwapTest, APlainSwapThatMakesNoRunGoesBackAndCostsNothing) {
  BoardWorld world("RGBP/GRPB");
  world.push(0, 0, 'E');
  EXPECT_EQ(world.text(4, 2), "GRBP/GRPB");
  EXPECT_TRUE(world.state().isState(BoardState::PIECES_SWAPPING));
  EXPECT_NEAR(world.settle(), 0.4, 0.02);
  EXPECT_EQ(world.text(4, 2), "RGBP/GRPB");
  EXPECT_EQ(world.item(0, 0)->x, 0);
  EXPECT_EQ(world.item(1, 0)->x, 58);
  EXPECT_EQ(world.count("playSoundFx FX_OutOfMoves"), 1);
  EXPECT_EQ(world.count("successfulSwap"), 0);
}

TEST(SwapTest, ARunIsPaidAndRefilled) {
  BoardWorld world("RGRR/GBPB");
  world.push(1, 0, 'W');
  world.settle();
  EXPECT_EQ(world.get<GameDataController>().currentLevelScore, 15);
  EXPECT_EQ(world.count("successfulSwap"), 1);
  EXPECT_EQ(world.text(4, 2).find('.'), std::string::npos);
  for (int column = 0; column < 4; ++column) EXPECT_EQ(world.item(column, 0)->y, 0);
}
}  // namespace

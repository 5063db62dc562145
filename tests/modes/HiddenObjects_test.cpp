#include "modes/HiddenObjects.h"

#include <gmock/gmock.h>

#include "board/GameBoardMediator.h"
#include "board/GameBoardView.h"
#include "modes/ModeWorld.h"

namespace {
using testing::ElementsAre;

std::string hidden(const std::string& name, int x, int y) {
  return "<reveal name='" + name + "_0000' gx='" + std::to_string(x) + "' gy='" + std::to_string(y) + "'/>";
}

TEST(HiddenObjectsTest, AreFoundWithTheirLastPane) {
  ModeWorld world(
      "pmode='reveal' lmode='turn' turns='2'", "",
      hidden("DSKM_2x2/Banner", 1, 7) + hidden("DSKM_2x3/Jar", 6, 1) + hidden("DSKM_2x2/InkBottle", 3, 7));
  auto& mode = world.get<RevealObjectController>();
  auto& panes = world.get<GameBoardController>().revealTiles;
  EXPECT_EQ(mode.itemGoal, 3);
  const auto outlines = [&] { return world.get<GameBoardMediator>().view->talismanOutlineContainer->size(); };
  EXPECT_EQ(outlines(), 3u);
  // What is left is in the corner that the first turn clears, but for one pane.
  for (int column = 0; column < ModeWorld::size; ++column)
    for (int row = 0; row < ModeWorld::size; ++row)
      if (row < 7 && !(column == 6 && row == 2)) panes[column][row] = nullptr;
  panes[3][7] = nullptr;
  world.matchCorner();
  world.hand().waitForRest();
  EXPECT_EQ(mode.revealObjectAnimationCount, 2);
  world.advance(3);
  EXPECT_EQ(world.count("questNightForger/questEvent 1"), 2) << "they have landed";
  EXPECT_EQ(world.count("assembleItemGoalComplete"), 0) << "one is left";
  ASSERT_EQ(mode.revealObjectArray.size(), 1u);
  EXPECT_STREQ(mode.revealObjectArray[0]->object.texture, "DSKM_2x3/Jar_0000");

  panes[6][2] = nullptr;
  world.matchCorner();
  EXPECT_THAT(world.outcome(), ElementsAre("levelComplete", "showLevelComplete"));
  EXPECT_EQ(world.count("questNightForger/questEvent 1"), 3);

  world.restart();
  ASSERT_TRUE(world.advanceUntil([&] { return world.count("setUpPlayMode") > 0; }));
  EXPECT_EQ(outlines(), 3u) << "they don't wait for the board";
}
}  // namespace

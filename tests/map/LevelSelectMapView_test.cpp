#include "map/LevelSelectMapView.h"

#include "shell/ShellWorld.h"

namespace {

TEST(LevelSelectMap, AReachedLevelIsChosenByATapAndNotByADrag) {
  ShellWorld world;
  constexpr Point first{202, 206}, second{357, 206};
  world.drag(first, {first.x + 100, first.y});
  world.tap(second.x, second.y);  // still locked
  EXPECT_EQ(world.count("showLevelGoal false"), 0);
  world.drag(first, {first.x + 20, first.y + 10});  // a finger is never quite still
  EXPECT_EQ(world.count("showLevelGoal false"), 1);
  EXPECT_EQ(world.record().playerLevel, 1);
}

}  // namespace

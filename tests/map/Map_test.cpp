#include "engine/ui/ScrollContainer.h"
#include "map/LevelButton.h"
#include "map/LevelSelectMapModel.h"
#include "shell/ShellWorld.h"

namespace {

struct MapTest : testing::Test {
  ShellWorld world;

  LevelSelectMapView& map() { return *world.map(); }
  Point middleOf(int level) { return map().levelSelectMapBtnArray.at(level - 1)->toStage({35, 30}); }
  void rebuild() {
    world.send(GameEvent::CHANGE_PLAYER_PROFILE_LEVEL_SELECT_MAP);
    ASSERT_TRUE(world.shuttersOpened());
  }
};

TEST_F(MapTest, AReachedLevelIsChosenByATapAndNotByADrag) {
  world.record().playerHighestLevel = 12;
  const Point ten = middleOf(10), thirteen = middleOf(13);
  const auto opened = [&] { return world.count("showLevelGoal false"); };
  world.hand().drag(ten, {ten.x, ten.y - 65});
  world.advance(3);
  EXPECT_EQ(opened(), 0);
  world.tap(thirteen.x, thirteen.y);
  EXPECT_EQ(opened(), 0) << "it wasn't reached yet";
  const Point now = middleOf(10);
  world.hand().drag(now, {now.x + 64, now.y + 64});  // a finger is never quite still
  EXPECT_EQ(opened(), 1);
  EXPECT_EQ(world.record().playerLevel, 10);
}

}  // namespace

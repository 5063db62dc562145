#include "map/LevelSelectMapView.h"

#include "engine/display/Image.h"
#include "shell/ShellWorld.h"

namespace {

bool shows(const DisplayContainer& parent, const std::string& picture) {
  return std::ranges::any_of(parent.children(), [&](const auto& child) {
    const auto* image = dynamic_cast<const Image*>(child.get());
    const auto* container = dynamic_cast<const DisplayContainer*>(child.get());
    return (image && image->picture() && image->picture()->name == picture) ||
           (container && shows(*container, picture));
  });
}

TEST(LevelSelectMap, AReachedLevelIsChosenByATapAndNotByADrag) {
  ShellWorld world;
  constexpr Point first{202, 206}, second{357, 206};
  world.hand().drag(first, {first.x + 100, first.y});
  world.tap(second.x, second.y);  // still locked
  EXPECT_EQ(world.count("showLevelGoal false"), 0);
  world.hand().drag(first, {first.x + 20, first.y + 10});  // a finger is never quite still
  EXPECT_EQ(world.count("showLevelGoal false"), 1);
  EXPECT_EQ(world.record().playerLevel, 1);
}

TEST(LevelSelectMap, ShowsTheStarsOfItsTimeOfDay) {
  ShellWorld world;
  world.record().levelStats = {{.level = 1, .rating = 3, .ratingNight = 1}};
  for (const auto& [isNight, stars] :
       {std::pair(false, "MAP_ButtonLevel/Star_0002"), std::pair(true, "MAP_ButtonLevel/Star_0000")}) {
    world.record().isNightTime = isNight;
    world.send(GameEvent::CHANGE_PLAYER_PROFILE_LEVEL_SELECT_MAP);
    ASSERT_TRUE(world.shuttersOpened());
    EXPECT_TRUE(shows(*world.map(), stars)) << stars;
  }
}

}  // namespace

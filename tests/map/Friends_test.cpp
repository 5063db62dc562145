#include <gmock/gmock.h>

#include "MapWorld.h"
#include "map/FriendsOnMap.h"
#include "map/HighScoreSocialPanel.h"
#include "map/PlayerIcon.h"
#include "words/FriendsEvent.h"

namespace {
FriendDataObject friendAt(int level, const std::string& name = "Ann") {
  return {.textureNameFrag = "MAP_ProfilePicture/",
          .iconSubStr = "MAP_ProfilePicture/Icon_BLU_0000",
          .name = name,
          .highestLevel = level,
          .highestScore = 1234567,
          .rank = "Apprentice"};
}

struct FriendsTest : testing::Test {
  MapWorld world;
  LevelSelectMapMediator& map = world.get<LevelSelectMapMediator>();

  // From the button of that level.
  Point offset(std::size_t icon, int level) {
    const auto& button = world.stone(level);
    return {map.friendIcons[icon]->x - button.x, map.friendIcons[icon]->y - button.y};
  }
};

TEST_F(FriendsTest, StandOnTheMapWhereTheyHaveCome) {
  world.send(FriendsEvent::ADD_FRIENDS_TO_LEVEL_MAP,
             {friendAt(9), friendAt(12), friendAt(1), friendAt(12), friendAt(900), friendAt(12)});
  ASSERT_EQ(map.friendIcons.size(), 6u);
  EXPECT_EQ(offset(0, 1), (Point{38, -3})) << "beside the player, who is there too";
  EXPECT_EQ(offset(1, 12), (Point{35, 0}));
  EXPECT_EQ(offset(2, 12), (Point{41, -6}));
  EXPECT_EQ(offset(3, 12), (Point{47, -12}));
  EXPECT_EQ(offset(4, 9), (Point{35, 0}));
  EXPECT_EQ(offset(5, 175), (Point{35, 0})) << "the map ends there";
  EXPECT_DOUBLE_EQ(map.friendIcons[0]->scaleX, 0.6);

  const DisplayContainer& land = *world.map()->dragMapSprite;
  std::size_t above = land.indexOf(*world.map()->playerProfileMapIcon);
  for (const auto* icon : map.friendIcons) {
    EXPECT_LT(land.indexOf(*icon), above);
    above = land.indexOf(*icon);
  }
  world.send(FriendsEvent::ADD_FRIENDS_TO_LEVEL_MAP, {});
  EXPECT_TRUE(map.friendIcons.empty());
}

TEST_F(FriendsTest, ComeWithEachNewMap) {
  map.friendsDataArray = {friendAt(5)};
  world.showAnewAndOpen();
  EXPECT_EQ(map.friendIcons.size(), 1u);
}

TEST_F(FriendsTest, ACalloutTellsWhoItIs) {
  for (const auto& [name, shown] :
       {std::pair("Wilhelmina the Great", "Wilhelmina..."), std::pair("Thirteen long", "Thirteen long")}) {
    world.send(FriendsEvent::ADD_FRIENDS_TO_LEVEL_MAP, {friendAt(5, name)});
    const auto callout = make<FriendsDataCallout>(*map.friendIcons[0]);
    world.game().root->addChild(callout);
    for (const std::string text : {shown, "Apprentice", "1234567"}) EXPECT_TRUE(world.sees(text)) << text;
    callout->dispose();
  }
}

TEST_F(FriendsTest, TheirScoresScroll) {
  world.game().assets.enqueue("textures/1LMRX_UI_AddOns");
  world.game().assets.load();
  world.game().assets.finishLoading();
  std::vector<FriendScore> scores;
  for (int i = 1; i <= 100; ++i) scores.push_back({"Friend " + std::to_string(i), 1000000 - i});
  const auto panel = make<HighScoreSocialPanel>(scores);
  world.game().root->addChild(panel);
  EXPECT_TRUE(world.sees("Friend 1"));
  EXPECT_TRUE(world.sees("999,999"));
  EXPECT_FALSE(world.sees("Friend 10"));
  for (int i = 0; i < 20; ++i) world.hand().drag({100, 400}, {100, 100}, 0.1);
  world.advance(5);
  for (int i = 94; i <= 100; ++i) EXPECT_TRUE(world.sees("Friend " + std::to_string(i))) << i;
  EXPECT_FALSE(world.sees("Friend 92"));
  world.events.clear();
  world.press("Invite Friends");
  EXPECT_THAT(world.events, testing::ElementsAre("showFbInviteFriends", "playSoundFx FX_MenuButtonPress"));
  panel->dispose();
}
}  // namespace

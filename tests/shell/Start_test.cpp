#include "GameWorld.h"
#include "map/LevelSelectMapMediator.h"

namespace {

TEST(Start, LeadsFromTheLoadingScreenThroughBlackToTheMap) {
  GameWorld world;
  ASSERT_TRUE(world.advanceUntil([&] { return world.get<LevelSelectMapMediator>().view() != nullptr; }, 10));
  EXPECT_EQ(world.only({"startup", "glimraAssetsInitMobile", "setupAssetResources", "startupPlayerData",
                        "glimraAssetManagerLoadComplete", "appInitComplete", "globalPrefsLoaded",
                        "playLevelSelectMapSong", "nextAction", "levelTeardown"}),
            (std::vector<std::string>{"startup", "glimraAssetsInitMobile", "setupAssetResources",
                                      "startupPlayerData", "glimraAssetManagerLoadComplete",
                                      "appInitComplete", "globalPrefsLoaded", "playLevelSelectMapSong",
                                      "nextAction levelSelectMap", "levelTeardown"}));
}

}  // namespace

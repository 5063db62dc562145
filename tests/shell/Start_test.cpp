#include "ShellWorld.h"

namespace {
using Events = std::vector<std::string>;

TEST(Start, LeadsFromTheLoadingScreenThroughBlackToTheMap) {
  ShellWorld world;
  EXPECT_EQ(world.only({"startup", "glimraAssetsInitMobile", "setupAssetResources", "startupPlayerData",
                        "glimraAssetManagerLoadComplete", "appInitComplete", "globalPrefsLoaded",
                        "playLevelSelectMapSong", "nextAction", "levelTeardown"}),
            (Events{"startup", "glimraAssetsInitMobile", "setupAssetResources", "startupPlayerData",
                    "glimraAssetManagerLoadComplete", "appInitComplete", "globalPrefsLoaded",
                    "playLevelSelectMapSong", "nextAction levelSelectMap", "levelTeardown"}));
  EXPECT_EQ(world.hub().currentState, ScreenState::LEVEL_SELECT);
  EXPECT_FALSE(world.game().assets.has("default1x")) << "the start pictures are of no more use";
}

}  // namespace

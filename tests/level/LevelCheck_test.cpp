#include "level/LevelCheck.h"

#include <gtest/gtest.h>

#include "GameWorld.h"
#include "level/MapDataSourceController.h"
#include "player/GameDataController.h"

namespace {
TEST(LevelCheckTest, EveryLevelOfTheGameCanBePlayed) {
  GameWorld world;
  const auto& levels = world.get<MapDataSourceController>();
  ASSERT_TRUE(world.advanceUntil([&] { return levels.hasLevel(1); }));
  int level = 1;
  for (; levels.getCurrentLevelData(level); ++level)
    for (const bool night : {false, true}) {
      world.get<GameDataController>().playerData->isNightTime = night;
      for (const std::string& fault : faultsOf(levels.getCurrentLevelData(level), night))
        ADD_FAILURE() << "level " << level << (night ? " at night: " : " by day: ") << fault;
    }
  EXPECT_GT(level, 20);
}

TEST(LevelCheckTest, NamesWhatIsWrong) {
  struct {
    const char* attributes;
    const char* tiles;
    const char* fault;
  } const cases[] = {
      {"lmode='turn' turns='0' pmode='score' goal='5' cols='5' rows='1'", "", "it has no turns"},
      {"lmode='time' pmode='score' goal='5' cols='5' rows='1'", "", "it has no seconds"},
      {"lmode='time' sec='55' pmode='score' goal='5' cols='5' rows='1'", "",
       "its seconds are no whole quarters of a minute"},
      {"lmode='turn' turns='9' pmode='score' cols='5' rows='1'", "", "its goal is nothing"},
      {"lmode='turn' turns='9' pmode='sing' goal='5' cols='5' rows='1'", "",
       "its play mode isn't there: \"sing\""},
      {"lmode='turn' turns='9' pmode='score' goal='5' cols='5' rows='1' "
       "pcs='Gem_Blue,Gem_Red,Gem_White,RSTN_Red'",
       "", "no piece of this time of day: \"RSTN_Red\""},
      {"lmode='turn' turns='9' pmode='score' goal='5' cols='4' rows='1'", "",
       "a tile beside the board at 3, 1"},
      {"lmode='turn' turns='9' pmode='score' goal='5' cols='5' rows='1'",
       "<g type='tile' idx='1' x='2' y='2'/>", "a precious tile where no cell is at 2, 2"},
      {"lmode='turn' turns='9' pmode='score' goal='5' cols='5' rows='1'",
       "<g type='tile' idx='0' x='2' y='1'/>", "two tiles of one kind at 2, 1"},
      {"lmode='turn' turns='9' pmode='score' goal='5' cols='5' rows='1'",
       "</gl><g type='blocker' clip='TB_Ice' f='3' x='2' y='1'/><gl>",
       "no lock is a TB_Ice of 3 hits at 2, 1"},
      {"lmode='turn' turns='9' pmode='score' goal='5' cols='5' rows='1'",
       "</gl><g type='blocker' clip='TB_Ice' f='1' x='2' y='2'/><gl>", "a lock where no cell is at 2, 2"},
      {"lmode='turn' turns='9' pmode='score' goal='5' cols='5' rows='1'",
       "</gl><g type='multi' x='2' y='1'/><g type='blocker' clip='TB_Chain' f='1' x='2' y='1'/><gl>",
       "a thing that this lock can't hold at 2, 1"},
      {"lmode='turn' turns='9' pmode='score' goal='5' cols='5' rows='1' shadowtileactive='1' "
       "shadowtilemaxcount='2'",
       "", "shadow may take more than half of the board"},
  };
  for (const auto& c : cases) {
    pugi::xml_document file;
    const std::string row =
        "<g type='tile' idx='0' x='1' y='1'/><g type='tile' idx='0' x='2' y='1'/><g type='tile' idx='0' "
        "x='3' y='1'/>";
    ASSERT_TRUE(file.load_string(
        ("<lvl " + std::string(c.attributes) + "><gl>" + row + c.tiles + "</gl></lvl>").c_str()));
    const auto faults = faultsOf({file.child("lvl"), file.child("lvl")}, false);
    EXPECT_NE(std::find(faults.begin(), faults.end(), c.fault), faults.end()) << c.fault;
  }
}

TEST(LevelCheckTest, KnowsWhichDangersCanLieWhere) {
  const struct {
    const char* things;
    const char* fault;  // none: all is well
  } cases[] = {
      {"<g type='special' clip='TileFlip' x='1' y='1'/><g type='special' clip='TileDudNS' x='1' y='1'/>",
       nullptr},
      {"<g type='special' clip='TileShadow' x='4' y='1'/>", "TileShadow where no cell is at 4, 1"},
      {"<g type='special' clip='TileFlip' x='2' y='1'/><g type='special' clip='TilePrison' x='2' y='1'/>",
       "two dangers in one cell at 2, 1"},
      {"<g type='special' clip='TileWhirlpool' x='1' y='1' target='3,1'/>", nullptr},
      {"<g type='special' clip='TileWhirlpool' x='1' y='1' target='3'/>",
       "a whirlpool that leads nowhere at 1, 1"},
      {"<g type='special' clip='TileWhirlpool' x='1' y='1' target='1,1'/>",
       "a second whirlpool in one column at 1, 1"},
      {"<g clip='TileWraith' spawn='1' turn='1:3' max='1' action='often'/>",
       "a wraith's chance is no ratio: action"},
  };
  for (const auto& c : cases) {
    pugi::xml_document file;
    std::string text = "<lvl lmode='turn' turns='9' pmode='score' goal='5' cols='5' rows='1'><gl>";
    for (const char* x : {"1", "2", "3"}) text += std::string("<g type='tile' idx='0' y='1' x='") + x + "'/>";
    ASSERT_TRUE(file.load_string((text + "</gl>" + c.things + "</lvl>").c_str()));
    const auto faults = faultsOf({file.child("lvl"), file.child("lvl")}, false);
    EXPECT_EQ(faults, c.fault ? std::vector<std::string>{c.fault} : std::vector<std::string>{}) << c.things;
  }
}
}  // namespace

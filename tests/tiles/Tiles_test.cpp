#include <gmock/gmock.h>

#include "board/GameBoardMediator.h"
#include "board/GameBoardView.h"
#include "board/GameTile.h"
#include "level/LevelWorld.h"
#include "words/GameModeEvent.h"
#include "words/LevelRecords.h"
#include "words/RemoveTilesVO.h"

namespace {
using testing::Contains, testing::ElementsAre;

struct TilesTest : testing::Test {
  LevelWorld world;
  const GameBoardController& tiles = world.get<GameBoardController>();

  // Two cells; in the second one everything lies twice, and platinum over gold.
  void build(const std::string& mode) {
    ASSERT_TRUE(world.boardIsOpen());
    const auto tile = [](int index, const char* clip, int x) {
      return "<g type='tile' idx='" + std::to_string(index) + "' clip='" + clip + "' x='" +
             std::to_string(x) + "' y='1'/>";
    };
    useLevels(world, "<lvl cols='4' rows='1'><gl>" + tile(0, "0", 1) + tile(0, "1", 2) + tile(0, "1", 2) +
                         tile(1, "TileBaseGold", 2) + tile(1, "TileBaseGold", 2) +
                         tile(2, "TileBasePlatinum", 2) + tile(0, "0", 11) + tile(7, "0", 3) + "</gl></lvl>");
    PlayModeVO play;
    play.mode = mode;
    world.send(GameModeEvent::SET_PLAY_MODE, play);
    world.events.clear();
    world.send(GameEvent::ADD_TILES);
  }
  // What the clearing of a cell pays and counts.
  std::vector<std::string> clear(int column) {
    world.events.clear();
    world.send(GameEvent::REMOVE_TILES, {world.get<GameBoardMediator>().view->efxContainer, column, 0});
    return world.only({"updateGold", "incrementConsumeItemCount", "incrementGoldTile",
                       "incrementPlatinumTile", "statsEvent/collectGoldTiles"});
  }
};

TEST_F(TilesTest, GoalsCountCellsAndEachClearingTakesOneTile) {
  build("consume");
  EXPECT_EQ(world.count("setConsumeItemGoal 1"), 1);
  EXPECT_EQ(tiles.goldTiles[1][0]->x, GameBoardModel::spacing);
  const GameBoardView& board = *world.get<GameBoardMediator>().view;
  EXPECT_EQ(board.goldContainer->size() + board.platContainer->size(), 2u);
  EXPECT_THAT(clear(1), ElementsAre("updateGold 5", "incrementPlatinumTile"));
  EXPECT_THAT(clear(1), ElementsAre("statsEvent/collectGoldTiles", "updateGold 1", "incrementGoldTile",
                                    "incrementConsumeItemCount"));
  EXPECT_THAT(clear(1), ElementsAre());
  world.advance(1);
  EXPECT_EQ(board.goldContainer->size() + board.platContainer->size(), 0u) << "what has paid is gone";
  EXPECT_THAT(clear(10), ElementsAre());
  EXPECT_NE(tiles.greenTiles[1][0], nullptr);
  EXPECT_EQ(tiles.revealTiles[1][0], nullptr);
}

TEST_F(TilesTest, StainedGlassLiesUnderTheGoldWhereObjectsAreHidden) {
  build("reveal");
  EXPECT_THAT(clear(1), Contains("updateGold 5"));
  EXPECT_THAT(clear(1), Contains("updateGold 1"));
  EXPECT_NE(tiles.revealTiles[1][0], nullptr);
  EXPECT_THAT(clear(1), ElementsAre());
  EXPECT_EQ(tiles.revealTiles[1][0], nullptr);
}

TEST_F(TilesTest, GildingCountsEveryCell) {
  build("overlay");
  EXPECT_EQ(world.count("setOverlayModeGoal 2"), 1);
}
}  // namespace

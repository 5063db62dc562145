#include "tiles/TileReveal.h"

#include <set>

#include "board/GameBoardMediator.h"
#include "board/GameBoardView.h"
#include "board/GameTile.h"
#include "level/LevelWorld.h"

namespace {
using Cells = std::vector<TileReveal::Cell>;

TEST(TileRevealTest, EveryCellOfEveryWidthGrowsInOnce) {
  for (int cols = 3; cols <= 12; ++cols) {
    std::multiset<std::pair<int, int>> shown;
    for (int step = 0; step <= TileReveal::lastStep; ++step)
      for (auto cell : TileReveal::cellsOf(step, cols)) shown.emplace(cell.column, cell.row);
    EXPECT_EQ(shown.size(), (cols - 2) * 10u);
    for (int column = 0; column < cols - 2; ++column)
      for (int row = 0; row < 10; ++row)
        EXPECT_EQ(shown.count({column, row}), 1u) << cols << ": " << column << ", " << row;
  }
}

TEST(TileRevealTest, RingsGrowFromTheMiddle) {
  EXPECT_EQ(TileReveal::cellsOf(0, 12), (Cells{{4, 4}, {5, 4}, {4, 5}, {5, 5}}));
  EXPECT_EQ(TileReveal::cellsOf(0, 11), (Cells{{4, 4}, {4, 5}}));
  EXPECT_EQ(TileReveal::cellsOf(9, 12), (Cells{{2, 2}, {7, 2}, {2, 7}, {7, 7}}));
  EXPECT_EQ(TileReveal::cellsOf(19, 11), (Cells{{4, 0}, {4, 9}}));
  EXPECT_EQ(TileReveal::cellsOf(0, 10), (Cells{{3, 4}, {4, 4}, {3, 5}, {4, 5}}));
  EXPECT_EQ(TileReveal::cellsOf(27, 12), (Cells{{0, 4}, {9, 4}, {0, 5}, {9, 5}}));
  EXPECT_TRUE(TileReveal::cellsOf(28, 12).empty());
}

TEST(TileRevealTest, TheFrameFollowsTheLastRingAndThePiecesFollowTheFrame) {
  for (const int level : {1, 3}) {  // of even and of odd width
    LevelWorld world(level);
    ASSERT_TRUE(world.boardIsOpen());
    const auto& board = *world.get<GameBoardMediator>().view->centeringContainer;
    const int columns = world.get<MapDataSourceController>().getCurrentLevelData(level).cols() - 2;
    EXPECT_EQ(board.x + columns * GameBoardModel::spacing / 2.0, 672) << "every board has the same middle";
    // One step for each ring that has tiles, and one for the frame.
    double seconds = 0.1;
    for (int step = TileReveal::firstStep; step < TileReveal::lastStep; ++step)
      if (std::ranges::any_of(TileReveal::cellsOf(step, columns + 2), [&](TileReveal::Cell cell) {
            return world.get<GameBoardController>().greenTiles[cell.column][cell.row] != nullptr;
          }))
        seconds += 0.1;
    world.events.clear();
    const auto sent = [&] { return world.only({"constructGameFrame", "addGamePiecesAtStart"}).size(); };
    world.send(GameEvent::ANIMATE_TILES_AND_GAME_FRAME_BEZEL);
    world.advance(1);
    world.send(GameEvent::LOOP_CYCLE_PAUSE);
    world.advance(5);
    world.send(GameEvent::LOOP_CYCLE_RESUME);
    world.advance(seconds - 1.05);
    EXPECT_EQ(sent(), 0u);
    world.advance(0.1);
    EXPECT_EQ(sent(), 1u);
    for (const auto& column : world.get<GameBoardController>().greenTiles)
      for (const auto& tile : column) EXPECT_TRUE(!tile || tile->child(0).opacity > 0);
    world.advance(0.55);
    EXPECT_EQ(sent(), 1u);
    world.advance(0.1);
    EXPECT_EQ(sent(), 2u);
  }
}
}  // namespace

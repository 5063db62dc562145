#include "tiles/TileReveal.h"

#include <gtest/gtest.h>

#include <set>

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
}  // namespace

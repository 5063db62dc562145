#pragma once
#include <vector>

// The order in which a board's tiles grow in: ring after ring from the middle.
namespace TileReveal {
struct Cell {
  int column = 0, row = 0;
  friend bool operator==(const Cell&, const Cell&) = default;
};
inline constexpr int firstStep = 4, lastStep = 28;  // the special cells come last, and alone

// The cells of a step on a board of `cols` - 2 columns, in its own columns; those that fall beside it are
// left out. Step 0 has the cells that show at once.
std::vector<Cell> cellsOf(int step, int cols);
}  // namespace TileReveal

#include "tiles/TileReveal.h"

#include <algorithm>

namespace TileReveal {
namespace {
// One quadrant of the rings, by its distance from the board's middle lines: column 0 is the one left of the
// middle, row 0 the one above it. The other three quadrants mirror it.
constexpr Cell quadrant[] = {{0, 1}, {1, 1}, {1, 0}, {0, 2}, {1, 2}, {2, 2}, {2, 1}, {2, 0},
                             {0, 3}, {1, 3}, {2, 3}, {3, 3}, {3, 2}, {3, 1}, {3, 0}, {0, 4},
                             {1, 4}, {2, 4}, {3, 4}, {4, 4}, {4, 3}, {4, 2}, {4, 1}, {4, 0}};
static_assert(std::size(quadrant) == lastStep - firstStep);
}  // namespace

std::vector<Cell> cellsOf(int step, int cols) {
  if (step != 0 && (step < firstStep || step >= lastStep)) return {};
  const Cell from = step == 0 ? Cell{0, 0} : quadrant[step - firstStep];
  const bool even = cols % 2 == 0;
  const int right = even ? 5 : 4;     // the column right of the middle; the same one on an odd board
  const int shift = (12 - cols) / 2;  // the rings are those of the widest board
  std::vector<Cell> cells;
  for (int row : {4 - from.row, 5 + from.row})
    for (int column : {4 - from.column - shift, right + from.column - shift}) {
      const Cell cell{column, row};
      if (column >= 0 && column < cols - 2 && std::find(cells.begin(), cells.end(), cell) == cells.end())
        cells.push_back(cell);
    }
  return cells;
}
}  // namespace TileReveal

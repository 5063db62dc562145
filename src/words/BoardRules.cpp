#include "words/BoardRules.h"

#include <algorithm>
#include <optional>
#include <utility>

namespace BoardRules {
namespace {

bool match(const Cell& a, const Cell& b) {
  return a.type == b.type && a.has(matches) && b.has(matches);
}

// The six ways to complete a run of three: two equal pieces, the gap between or beside them, and the cells
// from which a third one may come. All relative to the first piece.
struct Pattern {
  Place other, gap;
  struct {
    Place cell;
    char direction;
  } partners[3];  // in the order in which they are tried; direction 0 ends the list
};
constexpr Pattern patterns[] = {
    {{1, 0}, {-1, 0}, {{{-2, 0}, 'E'}, {{-1, -1}, 'S'}, {{-1, 1}, 'N'}}},
    {{1, 0}, {2, 0}, {{{2, -1}, 'S'}, {{2, 1}, 'N'}, {{3, 0}, 'W'}}},
    {{2, 0}, {1, 0}, {{{1, -1}, 'S'}, {{1, 1}, 'N'}}},
    {{0, 1}, {0, -1}, {{{0, -2}, 'S'}, {{-1, -1}, 'E'}, {{1, -1}, 'W'}}},
    {{0, 1}, {0, 2}, {{{-1, 2}, 'E'}, {{1, 2}, 'W'}, {{0, 3}, 'N'}}},
    {{0, 2}, {0, 1}, {{{-1, 1}, 'E'}, {{1, 1}, 'W'}}},
};

// Calls `found` for each move until it returns false.
template <class Found>
void searchMoves(const Board& board, Found found) {
  const auto fits = [&](Place place, Trait trait) {
    return isInside(place) && board[place.column][place.row].has(trait);
  };
  for (int column = 0; column < columns; ++column)
    for (int row = 0; row < rows; ++row) {
      const Cell& anchor = board[column][row];
      if (!anchor.has(anchors)) continue;
      const auto from = [&](Place offset) { return Place{column + offset.column, row + offset.row}; };
      const auto equal = [&](Place place, Trait trait) {
        return fits(place, trait) && board[place.column][place.row].type == anchor.type;
      };
      for (const Pattern& pattern : patterns) {
        if (!equal(from(pattern.other), stays) || !fits(from(pattern.gap), yields)) continue;
        for (const auto& partner : pattern.partners)
          if (partner.direction && equal(from(partner.cell), moves)) {
            if (!found(Move{from(partner.cell), partner.direction})) return;
            break;
          }
      }
    }
}

// Lets the pieces of a column sink, the lowest first: each into the last free cell of its way, across cells
// that don't exist. The way ends at the bottom, or leads on from there into the top of column `into`.
void sink(Board& board, int column, std::optional<int> into, std::vector<Fall>& falls) {
  for (int row = rows - 1; row >= 0; --row) {
    if (!board[column][row].has(Trait::falls)) continue;
    const Place from{column, row};
    Place to = from;
    for (int step = row + 1; step < (into ? 2 * rows : rows); ++step) {
      const Place next = step < rows ? Place{column, step} : Place{*into, step - rows};
      const Cell& cell = board[next.column][next.row];
      if (cell.has(occupied)) break;
      if (cell.has(playable)) to = next;
    }
    if (to == from) continue;
    std::swap(board[column][row], board[to.column][to.row]);
    falls.push_back({from, to});
  }
}

bool hasWhirlpool(const std::vector<Whirlpool>& whirlpools, int column) {
  return std::any_of(whirlpools.begin(), whirlpools.end(), [&](const Whirlpool& pool) {
    return pool.source.column == column || pool.target.column == column;
  });
}

}  // namespace

std::vector<Run> findRuns(const Board& board) {
  std::vector<Run> runs;
  const auto scanLine = [&](Run line, int cells) {
    const auto cell = [&](int index) -> const Cell& {
      const Place place = line.at(index);
      return board[place.column][place.row];
    };
    for (int first = 0, end; first < cells - 2; first = end) {
      for (end = first + 1; end < cells && match(cell(first), cell(end));) ++end;
      if (end - first >= 3) runs.push_back({line.at(first), end - first, line.vertical});
    }
  };
  for (int row = 0; row < rows; ++row) scanLine({{0, row}, 0, false}, columns);
  for (int column = 0; column < columns; ++column) scanLine({{column, 0}, 0, true}, rows);
  return runs;
}

int pointsPerPiece(int runLength) {
  return runLength >= 5 ? 15 : runLength == 4 ? 10 : 5;
}

Crossing findCrossing(const Run& a, const Run& b) {
  // Which pieces are compared, in this order. Two middles make a plus, which is no special gem.
  static constexpr struct {
    int a, b;
    char shape;
  } meetings[] = {{0, 0, 'L'}, {2, 2, 'L'}, {0, 2, 'L'}, {2, 0, 'L'},
                  {0, 1, 'T'}, {1, 0, 'T'}, {2, 1, 'T'}, {1, 2, 'T'}};
  for (const auto& meeting : meetings)
    if (a.at(meeting.a) == b.at(meeting.b)) return {meeting.shape, a.at(meeting.a)};
  return {};
}

std::vector<Move> findMoves(const Board& board) {
  std::vector<Move> found;
  searchMoves(board, [&](const Move& move) {
    found.push_back(move);
    return true;
  });
  return found;
}

bool hasMove(const Board& board) {
  bool found = false;
  searchMoves(board, [&](const Move&) {
    found = true;
    return false;
  });
  return found;
}

std::vector<Fall> applyGravity(Board& board, const std::vector<Whirlpool>& whirlpools) {
  std::vector<Fall> falls;
  for (const Whirlpool& pool : whirlpools) {
    sink(board, pool.target.column, {}, falls);
    sink(board, pool.source.column, pool.target.column, falls);
  }
  for (int column = 0; column < columns; ++column)
    if (!hasWhirlpool(whirlpools, column)) sink(board, column, {}, falls);
  return falls;
}

std::vector<int> columnsToRefill(const std::vector<Whirlpool>& whirlpools) {
  std::vector<int> order;
  for (const Whirlpool& pool : whirlpools) order.push_back(pool.source.column);
  for (int column = 0; column < columns; ++column)
    if (!hasWhirlpool(whirlpools, column)) order.push_back(column);
  return order;
}

std::vector<int> rowsToRefill(const Board& board, int column) {
  int end = 0;
  while (end < rows && !board[column][end].has(stopsRefill)) ++end;
  std::vector<int> gaps;
  for (int row = end - 1; row >= 0; --row)
    if (board[column][row].isGap()) gaps.push_back(row);
  return gaps;
}

int topRow(const Board& board, int column) {
  for (int row = 0; row < rows; ++row)
    if (board[column][row].has(playable)) return row;
  return -1;
}

int exitRow(const Board& board, int column) {
  for (int row = rows - 1; row >= 0; --row)
    if (board[column][row].has(playable)) return row;
  return -1;
}

}  // namespace BoardRules

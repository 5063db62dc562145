#pragma once
#include <array>
#include <cstdint>
#include <vector>

// The rules of the board on bare numbers: what is a run, which moves exist, how pieces fall and where new
// ones come. Pure functions on a grid of cells. The game asks them about the live board; tests and
// measurements ask about boards that they write as letters (BoardText.h).
namespace BoardRules {

inline constexpr int columns = 10, rows = 10;

// What lies in a cell, and what it lets happen.
enum Trait : std::uint16_t {
  playable = 1 << 0,  // the cell exists; nothing ever lies where it doesn't
  occupied = 1 << 1,
  matches = 1 << 2,      // takes part in runs
  anchors = 1 << 3,      // a possible move may start from it
  stays = 1 << 4,        // may be the other piece of such a move that lies still
  moves = 1 << 5,        // may be moved into the gap
  yields = 1 << 6,       // may be moved out of the gap
  falls = 1 << 7,        // follows gravity
  stopsRefill = 1 << 8,  // new pieces don't get past it
};
inline constexpr std::uint16_t freePiece = occupied | matches | anchors | stays | moves | yields | falls;

struct Cell {
  std::uint16_t type = 0;  // the item's type code; pieces of one code match
  std::uint16_t traits = 0;

  bool has(Trait trait) const { return traits & trait; }
  bool isGap() const { return (traits & (playable | occupied)) == playable; }
  friend bool operator==(const Cell&, const Cell&) = default;
};
using Board = std::array<std::array<Cell, rows>, columns>;  // [column][row], row 0 on top

struct Place {
  int column = 0, row = 0;
  friend bool operator==(const Place&, const Place&) = default;
};
// Whether the grid has this place. The cell itself may still not exist.
constexpr bool isInside(Place place) {
  return place.column >= 0 && place.column < columns && place.row >= 0 && place.row < rows;
}

// Three or more equal pieces in a line, from the leftmost or topmost one.
struct Run {
  Place start;
  int length = 0;
  bool vertical = false;

  Place at(int index) const {
    return vertical ? Place{start.column, start.row + index} : Place{start.column + index, start.row};
  }
};
// All runs: first those in rows, from the top; then those in columns, from the left. A line of equal pieces
// is one run, however long.
std::vector<Run> findRuns(const Board& board);

int pointsPerPiece(int runLength);

// Two runs that share a piece near their ends become a special gem: 'L' where ends meet, 'T' where the end of
// one meets the middle of the other. Only the first three pieces of each count.
struct Crossing {
  char shape = 0;  // 0: none
  Place shared;
};
Crossing findCrossing(const Run& a, const Run& b);

// A swap that makes a run: the piece to move, and where to: 'E', 'W', 'N' or 'S'.
struct Move {
  Place piece;
  char direction = 0;

  Place target() const {
    return {piece.column + (direction == 'E') - (direction == 'W'),
            piece.row + (direction == 'S') - (direction == 'N')};
  }
  friend bool operator==(const Move&, const Move&) = default;
};
// The moves that the six patterns find. One move may stand there several times, once for each pattern and
// piece that it completes. Swapping on trial would find others too, and would change what counts as stuck.
std::vector<Move> findMoves(const Board& board);
bool hasMove(const Board& board);

// Pieces that sink through `source` come out at the top of the column of `target`.
struct Whirlpool {
  Place source, target;
};

// One piece that gravity moves. Whoever follows the falls in order finds each target empty.
struct Fall {
  Place from, to;
};
std::vector<Fall> applyGravity(Board& board, const std::vector<Whirlpool>& whirlpools = {});

// The columns that get new pieces from above, in the order in which they are filled.
std::vector<int> columnsToRefill(const std::vector<Whirlpool>& whirlpools = {});
// The rows of a column that a new piece reaches from above, the lowest first.
std::vector<int> rowsToRefill(const Board& board, int column);

// The highest and the lowest cell of a column, or -1 when it has none.
int topRow(const Board& board, int column);
int exitRow(const Board& board, int column);

}  // namespace BoardRules

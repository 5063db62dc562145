#include <chrono>
#include <cstdio>

#include "engine/Random.h"
#include "words/BoardRules.h"

// Moves a second of the bare rules: choose a possible move, remove its runs, let pieces fall, refill, until
// the board rests. A board without a move is drawn anew.
namespace {
using namespace BoardRules;

Cell newPiece(Random& random) {
  return {static_cast<std::uint16_t>(2 + random.below(7)), playable | freePiece};
}

void settle(Board& board, Random& random) {
  for (auto runs = findRuns(board); !runs.empty(); runs = findRuns(board)) {
    for (const Run& run : runs)
      for (int i = 0; i < run.length; ++i) board[run.at(i).column][run.at(i).row] = {0, playable};
    applyGravity(board);
    for (int column : columnsToRefill())
      for (int row : rowsToRefill(board, column)) board[column][row] = newPiece(random);
  }
}

void play(Board& board, const Move& move) {
  const Place to = move.target();
  std::swap(board[move.piece.column][move.piece.row], board[to.column][to.row]);
}
}  // namespace

int main() {
  constexpr int moves = 1'000'000;
  Random random(1);
  Board board;
  const auto begin = std::chrono::steady_clock::now();
  for (int played = 0; played < moves; ++played) {
    auto possible = findMoves(board);
    while (possible.empty()) {
      for (auto& column : board)
        for (Cell& cell : column) cell = newPiece(random);
      settle(board, random);
      possible = findMoves(board);
    }
    play(board, possible[random.below(static_cast<int>(possible.size()))]);
    settle(board, random);
  }
  const double seconds = std::chrono::duration<double>(std::chrono::steady_clock::now() - begin).count();
  std::printf("rules %.0f /s\n", moves / seconds);
}

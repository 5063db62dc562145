#include <chrono>
#include <cstdio>
#include <cstdlib>

#include "board/BoardRules.h"
#include "engine/Random.h"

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

int main(int argc, char** argv) {
  const long wanted = argc > 1 ? std::atol(argv[1]) : 1'000'000;
  Random random(1);
  Board board;
  long boards = 0;
  const auto begin = std::chrono::steady_clock::now();
  for (long played = 0; played < wanted; ++played) {
    auto moves = findMoves(board);
    while (moves.empty()) {
      ++boards;
      for (auto& column : board)
        for (Cell& cell : column) cell = newPiece(random);
      settle(board, random);
      moves = findMoves(board);
    }
    play(board, moves[random.below(static_cast<int>(moves.size()))]);
    settle(board, random);
  }
  const double seconds = std::chrono::duration<double>(std::chrono::steady_clock::now() - begin).count();
  std::printf("%.0f moves a second by the bare rules (%ld moves, %ld boards)\n",
              static_cast<double>(wanted) / seconds, wanted, boards);
}

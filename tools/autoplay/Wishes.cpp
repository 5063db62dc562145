#include "Wishes.h"

#include <map>
#include <string_view>

#include "board/GameBoardController.h"
#include "level/PlayModeController.h"
#include "shell/Game.h"

namespace {
using BoardRules::Board, BoardRules::Run;

// Long runs make strong gems and feed the dial, whatever the goal.
double lengthOf(const Run& run, const Board&) {
  return run.length > 3 ? 2 * (run.length - 3) : 0;
}

void wishForGold(Game& game, Wishes& wishes) {
  const auto& board = game.get<GameBoardController>();
  for (int column = 0; column < BoardRules::columns; ++column)
    for (int row = 0; row < BoardRules::rows; ++row)
      if (board.goldTiles[column][row]) wishes.cell[column][row] += board.platinumTiles[column][row] ? 8 : 10;
}

// What each mode wants, beyond points. A mode without a line is played for points.
const std::map<std::string_view, void (*)(Game&, Wishes&)> modes = {
    {PlayModeState::CONSUME, wishForGold},
};
}  // namespace

Wishes wishesOf(Game& game) {
  Wishes wishes{.cell = {}, .run = lengthOf};
  for (auto& column : wishes.cell) column.fill(1);
  const auto mode = modes.find(game.get<PlayModeController>().mode().state);
  if (mode != modes.end()) mode->second(game, wishes);
  return wishes;
}

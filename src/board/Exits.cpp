#include "board/Exits.h"

#include <algorithm>

#include "board/GameBoardController.h"
#include "board/GameBoardModel.h"
#include "board/GameItem.h"

GameItemList itemsAtExits(const GameBoardModel& model, const GameBoardController& controller) {
  GameItemList found;
  const BoardRules::Board board = model.cells();
  const auto& pools = controller.whirlTiles;
  for (int column = 0; column < GameBoardModel::columns; ++column) {
    const int row = BoardRules::exitRow(board, column);
    if (row < 0 || std::any_of(pools.begin(), pools.end(),
                               [&](const auto& pool) { return pool.source.column == column; }))
      continue;
    const auto& item = model.grid[column][row];
    if (item && !item->isHeld()) found.push_back(item);
  }
  return found;
}

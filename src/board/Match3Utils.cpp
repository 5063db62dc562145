#include "board/Match3Utils.h"

#include "board/GameBoardModel.h"
#include "board/GameItem.h"

bool Match3Utils::validateLegalMove(const GameBoardModel& board, int column, int row) {
  if (!BoardRules::isInside({column, row})) return false;
  const GameItem* item = board.item(column, row);
  if (!item || item->isHeld()) return false;
  switch (item->kind) {
    case GameItem::Kind::piece:
      return !item->hasLock(&LockKind::holds);
    case GameItem::Kind::shadowTile:
    case GameItem::Kind::magicBarrier:
      return false;
    default:
      return true;
  }
}

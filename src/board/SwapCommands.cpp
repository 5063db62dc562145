#include "board/SwapCommands.h"

#include <algorithm>
#include <cmath>

#include "board/GameBoardModel.h"
#include "board/GameItem.h"

void SwapPiecesCommand::execute(const SwapPiecesVO& pieces) {
  std::swap(pieces.piece1->col, pieces.piece2->col);
  std::swap(pieces.piece1->row, pieces.piece2->row);
  model_->grid[pieces.piece1->col][pieces.piece1->row] = pieces.piece1;
  model_->grid[pieces.piece2->col][pieces.piece2->row] = pieces.piece2;
}

void AnimateSwapPiecesCommand::execute(const SwapPiecesAnimationVO& pieces) {
  const double spacing = GameBoardModel::spacing;
  const auto way = [&](const GameItem& item) {
    return Point{item.col * spacing - item.x, item.row * spacing - item.y};
  };
  const Point way1 = way(*pieces.piece1), way2 = way(*pieces.piece2);
  const double longest = std::max({way1.x, way1.y, way2.x, way2.y}) / spacing;
  const double seconds = std::max(0.2, 0.1 * longest);
  pieces.piece1->animateMe(seconds, way1.x, way1.y);
  pieces.piece2->animateMe(seconds, way2.x, way2.y);
}

#include "board/GameBoardController.h"

#include <utility>

#include "board/GameBoardMediator.h"
#include "board/GameBoardModel.h"
#include "board/GameBoardView.h"
#include "board/HintController.h"
#include "board/MatchPiece.h"
#include "board/Thing.h"
#include "engine/Random.h"
#include "words/BoardRequests.h"
#include "words/GameBoardEvent.h"
#include "words/GameEvent.h"
#include "words/GameStateEvent.h"
#include "words/SelectorEvent.h"

namespace {
MatchPiece* asMatchPiece(GameItem* item) {
  return item && item->isMatchPiece() ? static_cast<MatchPiece*>(item) : nullptr;
}
// Empties a selection slot; its piece finishes its spin.
void release(std::shared_ptr<GameItem>& slot) {
  const auto piece = std::exchange(slot, nullptr);
  if (auto* spinning = asMatchPiece(piece.get())) spinning->stopSpinMatchPiece();
  if (auto* spinning = dynamic_cast<AnimatePickup*>(piece.get())) spinning->stopSpinPickup();
}
std::shared_ptr<GameItem> share(GameItem& item) {
  return std::static_pointer_cast<GameItem>(item.shared_from_this());
}
}  // namespace

void GameBoardController::wire(Wiring& wiring) {
  using Self = GameBoardController;
  wiring.inject(model_);
  wiring.inject(board_);
  wiring.inject(hints_);
  wiring.inject(random_);
  wiring.on(GameBoardEvent::FIRST_SELECTED_PIECE, this, &Self::selectFirst);
  wiring.on(GameBoardEvent::FIRST_WAND_PIECE, this, &Self::selectFirstWandPiece);
  wiring.on(GameBoardEvent::CLEAR_FIRST_SELECTED_PIECE, this, &Self::clearFirstSelectedPiece);
  wiring.on(GameStateEvent::GAMEBOARD_IS_READY, this, &Self::clearSelections);
  for (const auto& lastMoveMade : {GameEvent::SHOW_LAST_HURRAH, GameEvent::LEVEL_COMPLETE})
    wiring.on(lastMoveMade, this, &Self::clearSelections);
  wiring.on(GameEvent::LEVEL_FAILED, this, [this] { clearSelections(); });
  wiring.on(GameEvent::INITIALIZE_AND_RESET_VARIABLES, this, &Self::resetLevel);
  wiring.on(GameEvent::LEVEL_TEARDOWN, this, [this] {
    resetLevel();
    // Without cells nothing can grow on a board that has left the screen.
    greenTiles = goldTiles = platinumTiles = revealTiles = {};
  });
  wiring.on(GameEvent::HINT_SHOW, this, [this] { lookForPossibles(); });
}

unsigned GameBoardController::cellsOf(int column) const {
  unsigned cells = 0;
  for (int row = 0; row < BoardRules::rows; ++row)
    if (greenTiles[column][row]) cells |= 1u << row;
  return cells;
}

void GameBoardController::selectFirst(GameItem* piece) {
  if (auto* spinning = asMatchPiece(piece)) spinning->startSpinMatchPiece();
  if (auto* spinning = dynamic_cast<AnimatePickup*>(piece)) spinning->startSpinPickup();
  firstSelectedPiece = share(*piece);
  send(SelectorEvent::SHOW_SELECTOR, piece);
}

void GameBoardController::selectFirstWandPiece(GameItem* piece) {
  firstWandPiece_ = share(*piece);
  selectFirst(piece);
}

void GameBoardController::clearFirstSelectedPiece() {
  send(SelectorEvent::HIDE_SELECTOR);
  release(firstSelectedPiece);
}

void GameBoardController::clearSelections() {
  send(GameBoardEvent::CLEAR_FIRST_SELECTED_PIECE);
  release(firstWandPiece_);
  release(secondWandPiece);
  secondSelectedPiece = nullptr;
}

void GameBoardController::resetLevel() {
  whirlTiles.clear();
  // A new board knows nothing of the pieces of the last one.
  firstSelectedPiece = secondSelectedPiece = firstWandPiece_ = secondWandPiece = nullptr;
}

bool GameBoardController::lookForPossibles() {
  const std::vector<BoardRules::Move> moves = BoardRules::findMoves(model_->cells());
  if (moves.empty()) return false;
  if (!board_->view || hints_->gemHintVisible()) return true;
  const BoardRules::Move& move = moves[random_->below(static_cast<int>(moves.size()))];
  send(GameEvent::DISPLAY_GEM_HINT, {model_->grid[move.piece.column][move.piece.row],
                                     board_->view->hintArrowContainer.get(), move.direction});
  return true;
}

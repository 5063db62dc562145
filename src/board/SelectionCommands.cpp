#include "board/SelectionCommands.h"

#include <cstdlib>

#include "board/GameBoardClickLocationController.h"
#include "board/GameBoardController.h"
#include "board/GameBoardModel.h"
#include "board/GameItem.h"
#include "board/GameStateController.h"
#include "board/Match3Utils.h"
#include "words/BoardState.h"
#include "words/GameBoardEvent.h"
#include "words/GameEvent.h"
#include "words/GameStateEvent.h"
#include "words/PowerUpEvent.h"
#include "words/SoundEvent.h"

void GridLocationSelectedCommand::wire(Wiring& wiring) {
  wiring.inject(model_);
  wiring.inject(controller_);
  wiring.inject(state_);
}

void GridLocationSelectedCommand::execute(const BoardRules::Place& cell) {
  const auto [column, row] = cell;
  if (!isInside(cell)) return send(PowerUpEvent::RETURN_TO_SLOT);
  const auto piece = model_->grid[column][row];
  if (state_->isState(BoardState::DRAGGING_POWERUP))
    return send(PowerUpEvent::DROP_POWERUP_ON_BOARD, piece.get());
  if (!state_->takesPushes() || !Match3Utils::validateLegalMove(*model_, column, row)) return;

  send(GameEvent::RESET_MATCH_STREAK_COUNT);
  send(GameEvent::HINT_RESET);
  if (state_->isState(BoardState::GAMEBOARD_READY)) {
    send(GameStateEvent::SET_CURRENT_STATE, BoardState::FIRST_PIECE_SELECTED);
    return select(*piece);
  }
  const auto first = controller_->firstSelectedPiece;
  if (piece == first) return send(GameStateEvent::SET_CURRENT_STATE, BoardState::GAMEBOARD_READY);
  // Stricter than the rule above: a special gem in chains may be the first piece of a swap, not the second.
  if (piece->hasLock(&LockKind::holds)) return;
  if (first && std::abs(first->col - column) + std::abs(first->row - row) == 1)
    return model_->swap(first, piece);
  send(GameBoardEvent::CLEAR_FIRST_SELECTED_PIECE);
  select(*piece);
}

void GridLocationSelectedCommand::select(GameItem& piece) {
  send(GameBoardEvent::FIRST_SELECTED_PIECE, &piece);
  send(SoundEvent::PLAY_SOUND_FX, SoundEvent::FX_GEM_SELECT);
}

void GridLocationPushItemCommand::wire(Wiring& wiring) {
  wiring.inject(model_);
  wiring.inject(touches_);
  wiring.inject(state_);
}

void GridLocationPushItemCommand::execute(const BoardRules::Place& cell) {
  if (!state_->takesPushes()) return;
  if (state_->isState(BoardState::FIRST_PIECE_SELECTED)) send(GameBoardEvent::CLEAR_FIRST_SELECTED_PIECE);
  if (!Match3Utils::validateLegalMove(*model_, cell.column, cell.row))
    return send(GameStateEvent::SET_CURRENT_STATE, BoardState::GAMEBOARD_READY);
  send(GameEvent::RESET_MATCH_STREAK_COUNT);
  send(GameEvent::HINT_RESET);

  using Touches = GameBoardClickLocationController;
  const Touches::Direction direction = touches_->direction();
  const int column = cell.column + (direction == Touches::right) - (direction == Touches::left);
  const int row = cell.row + (direction == Touches::down) - (direction == Touches::up);
  if (!Match3Utils::validateLegalMove(*model_, column, row))
    return send(GameStateEvent::SET_CURRENT_STATE, BoardState::GAMEBOARD_READY);
  model_->swap(model_->grid[cell.column][cell.row], model_->grid[column][row]);
}

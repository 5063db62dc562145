#include "board/MovePiecesController.h"

#include <algorithm>
#include <utility>

#include "board/GameBoardController.h"
#include "board/GameBoardModel.h"
#include "board/GameItem.h"
#include "board/GameStateController.h"
#include "engine/motion/Clocks.h"
#include "play/LevelRun.h"
#include "words/BoardState.h"
#include "words/GameEvent.h"
#include "words/GamePieceEvent.h"
#include "words/GameStateEvent.h"
#include "words/SoundEvent.h"

void MovePiecesController::wire(Wiring& wiring) {
  using Self = MovePiecesController;
  wiring.inject(model_);
  wiring.inject(controller_);
  wiring.inject(state_);
  wiring.inject(run_);
  wiring.inject(clocks_);
  wiring.on(GameEvent::MOVE_PIECES, this, &Self::movePieces);
  wiring.on(GamePieceEvent::DROP_TWEEN_COMPLETE, this, &Self::dropCompleteHandler);
  wiring.on(GameEvent::LEVEL_ABANDONED, this, [this] { levelAbandoned_ = true; });
  wiring.on(GameEvent::INITIALIZE_AND_RESET_VARIABLES, this, [this] {
    pieceRollCallCount = 0;
    levelAbandoned_ = false;
  });
}

void MovePiecesController::movePieces() {
  // Whoever asks while a drop is about to start gets his share of it.
  if (isAboutToMove()) return;
  pending_ = run_->delay(clocks_->global, 0.1, [this] { dropAll(); });
}

bool MovePiecesController::isAboutToMove() const {
  const auto pending = pending_.lock();
  return pending && pending->isRunning();
}

void MovePiecesController::dropAll() {
  if (levelAbandoned_) return;
  send(GameStateEvent::SET_CURRENT_STATE, BoardState::MOVE_PIECES_CYCLE);
  pieceRollCallCount = 0;
  whirled_ = false;
  // The lower rows start first, so that a stack comes down bottom first.
  for (int row = 0; row < GameBoardModel::rows; ++row)
    for (int column = 0; column < GameBoardModel::columns; ++column)
      if (GameItem* item = model_->item(column, row); item && !item->leavesBoard)
        dropItem(*item, 0.2 - 0.02 * row);
  if (pieceRollCallCount > 0) return;
  // A pause holds what falls. With nothing in the air the turn would end, and perhaps the level, under a
  // menu.
  if (state_->isPaused())
    run_->delay(clocks_->game, 0, [this] { send(GameEvent::CHECK_BOARD); });
  else
    send(GameEvent::CHECK_BOARD);
}

void MovePiecesController::dropItem(GameItem& item, double delay) {
  const double spacing = GameBoardModel::spacing, end = item.row * spacing;
  const auto& pools = controller_->whirlTiles;
  const auto pool =
      std::find_if(pools.begin(), pools.end(), [&](auto& one) { return one.target.column == item.col; });
  if (item.x != item.col * spacing && pool != pools.end()) {
    const double distance = pool->source.row * spacing - item.y;
    item.fallBehindFrame(controller_->cellsOf(item.col));
    item.whirlDrop(item.col * GameBoardModel::spacing, pool->target.row * GameBoardModel::spacing,
                   750 + 250 * distance / spacing, distance, delay);
    if (!std::exchange(whirled_, true)) send(SoundEvent::PLAY_SOUND_FX, SoundEvent::FX_WP);
  } else if (item.isDroppingTo(end)) {
    // Two cascades at once: it is on its way already.
  } else if (item.y < end || item.isDropping() || item.isJumping()) {
    item.fallBehindFrame(controller_->cellsOf(item.col));
    item.drop(250 + 250 * (end - item.y) / spacing, end - item.y, delay);
  } else {
    return;
  }
  ++pieceRollCallCount;
}

void MovePiecesController::dropCompleteHandler() {
  if (state_->isState(BoardState::INITIALIZE)) return;
  if (--pieceRollCallCount == 0) send(GameEvent::CHECK_BOARD);
}

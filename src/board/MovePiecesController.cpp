#include "board/MovePiecesController.h"

#include <algorithm>

#include "board/BoardState.h"
#include "board/GameBoardController.h"
#include "board/GameBoardModel.h"
#include "board/GameItem.h"
#include "board/GamePieceEvent.h"
#include "board/GameStateController.h"
#include "board/GameStateEvent.h"
#include "engine/motion/Clocks.h"
#include "level/LevelRun.h"
#include "media/SoundEvent.h"
#include "shell/GameEvent.h"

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
  if (!levelAbandoned_) run_->delay(clocks_->global, 0.1, [this] { dropAll(); });
}

void MovePiecesController::dropAll() {
  send(GameStateEvent::SET_CURRENT_STATE, BoardState::MOVE_PIECES_CYCLE);
  pieceRollCallCount = 0;
  whirled_ = false;
  // The lower rows start first, so that a stack comes down bottom first.
  const auto sweep = [this](auto isDue) {
    for (int row = 0; row < GameBoardModel::rows; ++row)
      for (int column = 0; column < GameBoardModel::columns; ++column)
        if (GameItem* item = model_->item(column, row); item && isDue(column))
          dropItem(*item, 0.2 - 0.02 * row);
  };
  const auto& pools = controller_->whirlTiles;
  const auto isSource = [&](int column) {
    return std::any_of(pools.begin(), pools.end(), [&](auto& pool) { return pool.source.column == column; });
  };
  const auto isTarget = [&](int column) {
    return std::any_of(pools.begin(), pools.end(), [&](auto& pool) { return pool.target.column == column; });
  };
  if (pools.empty() || state_->isState(BoardState::INITIALIZE)) {
    sweep([](int) { return true; });
  } else {
    sweep(isSource);
    sweep([&](int column) { return isTarget(column) && !isSource(column); });
    sweep([&](int column) { return !isTarget(column) && !isSource(column); });
  }
  if (pieceRollCallCount == 0) send(GameEvent::CHECK_BOARD);
}

void MovePiecesController::dropItem(GameItem& item, double delay) {
  const double spacing = GameBoardModel::spacing;
  const unsigned cells = controller_->cellsOf(item.col);
  if (item.x != item.col * spacing) {
    for (const auto& [source, target] : controller_->whirlTiles) {
      if (target.column != item.col) continue;
      const double distance = source.row * spacing - item.y;
      item.fallBehindFrame(cells);
      item.whirlDrop(item.col * GameBoardModel::spacing, target.row * GameBoardModel::spacing,
                     750 + 250 * distance / spacing, distance, delay);
      ++pieceRollCallCount;
      if (!whirled_) send(SoundEvent::PLAY_SOUND_FX, SoundEvent::FX_WP);
      whirled_ = true;
      return;
    }
  }
  const double end = item.row * spacing;
  if (item.isDroppingTo(end)) {
    ++pieceRollCallCount;  // two cascades at once: it is on its way already
  } else if (item.y < end || item.isDropping()) {
    item.fallBehindFrame(cells);
    item.drop(250 + 250 * (end - item.y) / spacing, end - item.y, delay);
    ++pieceRollCallCount;
  }
}

void MovePiecesController::dropCompleteHandler() {
  if (state_->isState(BoardState::INITIALIZE)) return;
  if (--pieceRollCallCount == 0) send(GameEvent::CHECK_BOARD);
}

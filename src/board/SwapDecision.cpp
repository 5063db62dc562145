// What becomes of a player's swap: a part of GameBoardModel.
#include <algorithm>
#include <iterator>

#include "board/GameBoardController.h"
#include "board/GameBoardMediator.h"
#include "board/GameBoardModel.h"
#include "board/GameBoardView.h"
#include "board/GameItem.h"
#include "play/LevelModeController.h"
#include "player/GameDataController.h"
#include "specials/Firing.h"
#include "words/BoardRequests.h"
#include "words/BoardState.h"
#include "words/GameBoardEvent.h"
#include "words/GameDataEvent.h"
#include "words/GameEvent.h"
#include "words/GameModeEvent.h"
#include "words/GamePieceEvent.h"
#include "words/GameStateEvent.h"
#include "words/SoundEvent.h"

namespace {
// The order in which two swapped ones fire.
constexpr Special firesWhenSwapped[] = {Special::darezido, Special::waterBomb, Special::rainbow};

bool fires(const GameItem& item) {
  return std::find(std::begin(firesWhenSwapped), std::end(firesWhenSwapped), item.special()) !=
         std::end(firesWhenSwapped);
}
}  // namespace

// Takes copies: who names the pieces by their cells would find them exchanged halfway.
void GameBoardModel::swap(std::shared_ptr<GameItem> first, std::shared_ptr<GameItem> second) {
  controller_->firstSelectedPiece = first;
  controller_->secondSelectedPiece = second;
  send(GameStateEvent::SET_CURRENT_STATE, BoardState::PIECES_SWAPPING);
  checkForMatchesOnSwap = true;
  swapped_ = {first, second};
  gameSprite->raise(*first);  // the piece in hand passes in front of the other one
  exchange(first, second);
  board_->view->on(GamePieceEvent::ANIMATE_END, this, &GameBoardModel::swapAnimationCompleteHandler);
  send(SoundEvent::PLAY_SOUND_FX, SoundEvent::FX_GEM_SLIDE);
}

void GameBoardModel::exchange(const std::shared_ptr<GameItem>& first,
                              const std::shared_ptr<GameItem>& second) {
  send(GameEvent::SWAP_PIECES, {first, second});
  send(GameEvent::SWAP_PIECES_ANIMATION, {first, second});
}

void GameBoardModel::stopListening() {
  checkForMatchesOnSwap = false;
  swapped_ = {};
  if (board_->view) board_->view->off(GamePieceEvent::ANIMATE_END, this);
}

void GameBoardModel::swapAnimationCompleteHandler(const Event& event) {
  // Not the selection: a tip that closes meanwhile clears that.
  const auto [first, second] = swapped_;
  if (event.sender != second.get()) return;  // both arrive in one step; the second one decides
  if (!checkForMatchesOnSwap) {
    stopListening();
    first->animateRefusal();
    send(GameStateEvent::SET_CURRENT_STATE, BoardState::GAMEBOARD_READY);
    return;
  }
  checkForMatchesOnSwap = false;
  const bool hasSpecial = fires(*first) || fires(*second);
  const bool hasRun = !lookForMatches().empty();
  if (!hasRun && !hasSpecial) {
    exchange(second, first);
    send(SoundEvent::PLAY_SOUND_FX, SoundEvent::FX_OUT_OF_MOVES);
    return;
  }
  stopListening();
  // The first move may win: a save in between would take a heart for it, and forget the win.
  player_->saveTogether([&, first = first, second = second] {
    if (hasRun) {
      if (!player_->playerData->boardInProgress) send(GameDataEvent::BOARD_IN_PROGRESS);
      send(GameModeEvent::CHECK_BOSS_TAUNT);
    }
    // Runs that a firing leaves standing are found when the board has settled.
    if (hasSpecial) return swappedSpecial(*first, *second);
    send(SoundEvent::PLAY_SOUND_FX, SoundEvent::FX_GEM_MATCH);
    finishSwap();
    send(GameEvent::FIND_AND_REMOVE_MATCHES);
  });
}

void GameBoardModel::finishSwap() {
  send(GameBoardEvent::CLEAR_FIRST_SELECTED_PIECE);
  controller_->secondSelectedPiece = nullptr;
  if (levelMode_->currentState() == LevelModeController::TURN)
    send(GameModeEvent::DECREMENT_TURN_CURRENT_COUNT);
  send(GameModeEvent::SUCCESSFUL_SWAP);
}

void GameBoardModel::swappedSpecial(GameItem& first, GameItem& second) {
  const bool isColumn = first.col == second.col;
  const bool bombed = first.special() == Special::waterBomb || second.special() == Special::waterBomb;
  for (const Special kind : firesWhenSwapped)
    for (GameItem* gem : {&first, &second})
      if (gem->special() == kind) firing_->fire(*gem, Trigger::swap, isColumn);
  finishSwap();
  if (bombed) send(GameEvent::ANIMATE_WATER_BOMB_EXPLODE);
}

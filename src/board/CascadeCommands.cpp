#include "board/CascadeCommands.h"

#include <algorithm>
#include <iterator>

#include "board/Cascade.h"
#include "board/Exits.h"
#include "board/GameBoardController.h"
#include "board/GameBoardModel.h"
#include "board/GameItem.h"
#include "board/GameStateController.h"
#include "play/PlayModeController.h"
#include "words/BoardState.h"
#include "words/GameEvent.h"
#include "words/GameStateEvent.h"

void AffectAboveCommand::wire(Wiring& wiring) {
  wiring.inject(model_);
  wiring.inject(controller_);
  wiring.inject(state_);
}

void AffectAboveCommand::execute() {
  BoardRules::Board board = model_->cells();
  const bool plain = state_->isState(BoardState::INITIALIZE);
  const auto falls =
      BoardRules::applyGravity(board, plain ? std::vector<BoardRules::Whirlpool>{} : controller_->whirlTiles);
  for (const auto& [from, to] : falls) {
    auto& cell = model_->grid[to.column][to.row];
    cell = std::move(model_->grid[from.column][from.row]);
    cell->col = to.column;
    cell->row = to.row;
  }
}

void CheckBoardCommand::wire(Wiring& wiring) {
  wiring.inject(model_);
  wiring.inject(controller_);
  wiring.inject(state_);
  wiring.inject(playMode_);
}

void CheckBoardCommand::execute() {
  if (state_->isState(BoardState::LEVEL_ABANDONED)) return;
  send(GameStateEvent::SET_CURRENT_STATE, BoardState::CHECK_BOARD);
  if (const auto* check = playMode_->mode().atBoardCheck) send(*check);
  if (releaseExits() || somethingSinks()) {
    startCascade(events());
  } else if (!model_->lookForMatches().empty()) {
    send(GameEvent::FIND_AND_REMOVE_MATCHES);
    send(GameEvent::HINT_RESET);
  } else {
    send(GameEvent::CHECK_FOR_GOAL_COMPLETE);
  }
}

// A column behind a whirlpool may have lost more than one cascade could bring, and the wand may have put a
// free piece where a frozen one hung over a gap.
bool CheckBoardCommand::somethingSinks() const {
  BoardRules::Board board = model_->cells();
  return !BoardRules::applyGravity(board, controller_->whirlTiles).empty();
}

// Asks for what has reached the lowest cell of its column to be taken away, each kind by those who know it.
bool CheckBoardCommand::releaseExits() {
  using Kind = GameItem::Kind;
  const struct {
    EventType<> event;
    Kind kind;
    bool surgeStone = false;
  } leaving[] = {{GameEvent::REMOVE_PICKUP, Kind::pickup},
                 {GameEvent::REMOVE_TILE_BLOCK, Kind::piece, true},
                 {GameEvent::REMOVE_POWERUP, Kind::powerup},
                 {GameEvent::REMOVE_TALISMAN, Kind::talisman},
                 {GameEvent::REMOVE_COLLECT_ITEM, Kind::collectItem}};
  bool found[std::size(leaving)] = {};
  for (const auto& item : itemsAtExits(*model_, *controller_))
    for (std::size_t i = 0; i < std::size(leaving); ++i)
      if (leaving[i].surgeStone ? item->isMatchPiece() && item->lock(Lock::surgeStone)
                                : item->kind == leaving[i].kind)
        found[i] = true;
  for (std::size_t i = 0; i < std::size(leaving); ++i)
    if (found[i]) send(leaving[i].event);
  return std::find(std::begin(found), std::end(found), true) != std::end(found);
}

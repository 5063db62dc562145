#include "hud/MessagingController.h"

#include "board/Cascade.h"
#include "board/GameBoardController.h"
#include "player/GameDataController.h"
#include "words/BoardState.h"
#include "words/GameStateEvent.h"
#include "words/MessagingEvent.h"
#include "words/ViewStateEvent.h"

void MessagingController::wire(Wiring& wiring) {
  wiring.inject(board_);
  wiring.inject(player_);
  wiring.on(GameStateEvent::BEGIN_MESSAGE_COMPLETE, this, &MessagingController::openBoard);
  wiring.on(MessagingEvent::EOL_TIP_REQUEST, this, [this] { send(ViewStateEvent::VIEW_ANIMATION_COMPLETE); });
  wiring.on(MessagingEvent::MESSAGING_ENABLED, this,
            [this] { player_->playerData->messagingSystemActive = true; });
  wiring.on(MessagingEvent::MESSAGING_DISABLED, this,
            [this] { player_->playerData->messagingSystemActive = false; });
}

void MessagingController::openBoard() {
  // A board that opens without the mentor's help shows a first move.
  if (board_->lookForPossibles()) return send(GameStateEvent::SET_CURRENT_STATE, BoardState::GAMEBOARD_READY);
  // No swap would make a run: the end-of-turn check deals with such a board, as soon as it has settled once.
  startCascade(events());
}

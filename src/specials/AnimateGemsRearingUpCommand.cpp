#include "specials/AnimateGemsRearingUpCommand.h"

#include "modes/PieceFlight.h"
#include "words/GamePieceEvent.h"

void AnimateGemsRearingUpCommand::wire(Wiring& wiring) {
  wiring.inject(flight_);
}

void AnimateGemsRearingUpCommand::execute(const GameItemList& pieces) {
  constexpr Point surgeDial{-236, 518};  // beside the board, in its own coordinates
  flight_->start(pieces, {.path = PieceFlight::hopTo(surgeDial),
                          .departed = [&events = events()] { events.send(GamePieceEvent::ANIMATE_TS_END); }});
}

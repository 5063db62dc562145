#include "specials/AnimateGemsRearingUpCommand.h"

#include "modes/PieceFlight.h"
#include "words/GamePieceEvent.h"

void AnimateGemsRearingUpCommand::wire(Wiring& wiring) {
  wiring.inject(flight_);
}

void AnimateGemsRearingUpCommand::execute(const GameItemList& pieces) {
  constexpr Point surgeDial{146, 582};
  flight_->start(pieces, {.path = PieceFlight::hopTo(surgeDial),
                          .departed = [&events = events()] { events.send(GamePieceEvent::ANIMATE_TS_END); }});
}

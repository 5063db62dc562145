#include "specials/AnimateGemsRearingUpCommand.h"

#include <algorithm>
#include <iterator>

#include "media/PieceFlight.h"
#include "specials/CellHit.h"
#include "words/GamePieceEvent.h"

void AnimateGemsRearingUpCommand::wire(Wiring& wiring) {
  wiring.inject(cellHit_);
  wiring.inject(flight_);
}

void AnimateGemsRearingUpCommand::execute(const GameItemList& pieces) {
  constexpr Point surgeDial{146, 582};
  // Ghosts and goblin bombs among them don't fly. The charge is earned all the same.
  GameItemList flying;
  std::ranges::copy_if(pieces, std::back_inserter(flying),
                       [this](const auto& piece) { return cellHit_->sendOff(*piece) == HitResult::nothing; });
  flight_->start(flying, {.path = PieceFlight::hopTo(surgeDial),
                          .departed = [&events = events()] { events.send(GamePieceEvent::ANIMATE_TS_END); }});
}

#include "specials/Specials.h"

#include "engine/wiring/Container.h"
#include "modes/PieceFlight.h"
#include "specials/AnimateGemsRearingUpCommand.h"
#include "specials/CellHit.h"
#include "specials/Firing.h"
#include "specials/SpecialPieceAnimationCountController.h"

void addSpecials(Container& wiring) {
  wiring.bean<SpecialPieceAnimationCountController>();
  wiring.bean<Firing>();
  wiring.bean<PieceFlight>();
  wiring.bean<CellHit>();
  wiring.command<AnimateGemsRearingUpCommand>(GameEvent::ANIMATE_GEMS_REARING_UP);
}

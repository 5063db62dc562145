#include "specials/Specials.h"

#include "engine/wiring/Container.h"
#include "specials/AnimateGemsRearingUpCommand.h"
#include "specials/SpecialPieceAnimationCountController.h"

void addSpecials(Container& wiring) {
  wiring.bean<SpecialPieceAnimationCountController>();
  wiring.command<AnimateGemsRearingUpCommand>(GameEvent::ANIMATE_GEMS_REARING_UP);
}

#include "specials/SpecialPieceAnimationCountController.h"

#include "board/Cascade.h"
#include "words/GameEvent.h"

void SpecialPieceAnimationCountController::wire(Wiring& wiring) {
  using Self = SpecialPieceAnimationCountController;
  wiring.on(GameEvent::ADJUST_SPECIAL_PIECE_ANIMATION_COUNT, this, &Self::adjust);
  wiring.on(GameEvent::INITIALIZE_AND_RESET_VARIABLES, this, &Self::reset);
}

void SpecialPieceAnimationCountController::adjust(int change) {
  animationCount += change;
  if (animationCount != 0) return;
  breakers = {};
  darezidoStreakCount = lShapeStreakCount = tShapeStreakCount = 0;
  startCascade(events());
}

void SpecialPieceAnimationCountController::reset() {
  breakers = {};
  animationCount = darezidoStreakCount = rainbowStreakCount = lShapeStreakCount = tShapeStreakCount = 0;
}

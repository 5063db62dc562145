#pragma once
#include "engine/wiring/Container.h"
#include "words/Special.h"

// Counts the effects of special gems and power items that the cascade has to wait for. The last one to end
// starts it. Whoever adds to the count takes as much away again.
class SpecialPieceAnimationCountController : public Bean {
 public:
  void wire(Wiring& wiring) override;

  int animationCount = 0;
  // Gems fired since the count last came back to 0; Rainbows since the level started.
  int darezidoStreakCount = 0, rainbowStreakCount = 0, lShapeStreakCount = 0, tShapeStreakCount = 0;

  Breakers breakers;  // forgotten together with them

  void increaseDarezidoStreakCount() { ++darezidoStreakCount; }
  void increaseRainbowStreakCount() { ++rainbowStreakCount; }
  void increaseLShapeStreakCount() { ++lShapeStreakCount; }
  void increaseTShapeStreakCount() { ++tShapeStreakCount; }

 private:
  void adjust(int change);
  void reset();
};

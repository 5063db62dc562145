#pragma once
#include <memory>

#include "engine/wiring/Container.h"
#include "words/BoardRequests.h"

class DigitText;
class EffectKit;
class GameDataController;
class SpecialPieceAnimationCountController;

// What made a special gem fire. Whoever hits one sets the flag of its own kind and the gem's first; the gem
// chooses the name of its big number by it.
struct BreakerFlags {
  bool specialBreaksDarezido = false, specialBreaksRainbow = false;
  bool specialBreaksLShape = false, specialBreaksTShape = false;  // Starfire, Orion
  bool hammerBreaksDarezido = false, hammerBreaksRainbow = false;
  bool hammerBreaksLShape = false, hammerBreaksTShape = false;
  bool bombBreaksDarezido = false, bombBreaksRainbow = false;
  bool bombBreaksLShape = false, bombBreaksTShape = false;
  bool lightningBreaksDarezido = false, lightningBreaksRainbow = false;
  bool lightningBreaksLShape = false, lightningBreaksTShape = false;
  bool lastHurrahBreaksDarezido = false, lastHurrahBreaksRainbow = false;
  bool lastHurrahBreaksLShape = false, lastHurrahBreaksTShape = false;
};

// Pays for what is more than a plain match, and shows the points as a big number over the board. The name of
// the event decides both (MegaTexts.h).
class MegaTextDataController : public Bean, public BreakerFlags {
 public:
  void wire(Wiring& wiring) override;

  // What the wave or stream that runs now has earned so far: its number on the screen follows.
  int dynamicUpdatePointValue = 0;
  void increaseDynamicPointValue(int points) { dynamicUpdatePointValue += points; }

  void resetVariables();

 private:
  EffectKit* kit_ = nullptr;
  GameDataController* player_ = nullptr;
  SpecialPieceAnimationCountController* specials_ = nullptr;

  void animateMegaNumberText(const MegaNumberVO& request);
  void showNumber(Point location, int points, const struct MegaLook& look);
  void showRunningNumber(const std::string& type);
  void showBurst(Point location, const struct MegaLook& look);
  void follow(DigitText& number) const;
};

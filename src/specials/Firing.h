#pragma once
#include <optional>

#include "engine/wiring/Container.h"
#include "words/Special.h"

class GameItem;
class Random;
class SpecialPieceAnimationCountController;

// The one way to set a special gem off, whoever does it: counts it, remembers by what, and asks for its fire.
// All that the fire does at once has happened when `fire` returns.
class Firing : public Bean {
 public:
  void wire(Wiring& wiring) override;

  // `alongColumn` is for Starfire and Rainbow: their line. Left out, chance chooses a Starfire's, and a
  // Rainbow takes its row.
  void fire(GameItem& gem, Trigger by, std::optional<bool> alongColumn = {});
  // Chance chooses the line of a Rainbow, too.
  void fireAtRandom(GameItem& gem, Trigger by);

 private:
  Random* random_ = nullptr;
  SpecialPieceAnimationCountController* count_ = nullptr;
};

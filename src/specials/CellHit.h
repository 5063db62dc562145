#pragma once
#include "engine/wiring/Container.h"
#include "words/BoardRules.h"

// Who hits a cell.
enum class Hitter {
  gem,  // a firing Starfire or Orion
  darezido,
  rainbow,
  bomb,
  waterBomb,
  hammer,
  lightning,
  rain,
  wave,
  stream,
  storm,
  boss,
};

// What one hit does to whatever lies in a cell: it is cleared, loses a step of a lock, fires in its turn, is put
// out or caught, only feels it, or is spared.
class CellHit : public Bean {
 public:
  void wire(Wiring& wiring) override;

  void hit(BoardRules::Place cell, Hitter by);
};

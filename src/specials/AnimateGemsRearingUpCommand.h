#pragma once
#include "engine/wiring/Container.h"
#include "words/GameEvent.h"

class CellHit;
class PieceFlight;

// Four in a line rise one after the other and fly to the surge dial, which gains a charge.
class AnimateGemsRearingUpCommand : public Command<GameItemList> {
 public:
  void wire(Wiring& wiring) override;
  void execute(const GameItemList& pieces) override;

 private:
  CellHit* cellHit_ = nullptr;
  PieceFlight* flight_ = nullptr;
};

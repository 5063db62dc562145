#pragma once
#include "engine/wiring/Container.h"
#include "words/BoardRules.h"

class CellHit;
class GameBoardModel;
class GameItem;
class GemLights;
class LevelRun;
class MegaTextDataController;

// A Darezido bursts and sweeps outward along both diagonals, ring after ring.
class Darezido : public Bean {
 public:
  void wire(Wiring& wiring) override;

 private:
  CellHit* cellHit_ = nullptr;
  GameBoardModel* model_ = nullptr;
  GemLights* lights_ = nullptr;
  LevelRun* run_ = nullptr;
  MegaTextDataController* texts_ = nullptr;

  void fire(BoardRules::Place centre);
  void hitRing(BoardRules::Place centre, int ring);
  void burst(GameItem* piece);
};

#pragma once
#include "engine/wiring/Container.h"

class CellHit;
class GameBoardController;
class GameBoardMediator;
class GameBoardModel;
class GameItem;

// A matched piece hits what lies beside its cell: shadows, barriers, snowflakes and shields break only so.
// What a special gem, a power item or a sign clears hits nothing around it.
class NeighbourHits : public Bean {
 public:
  void wire(Wiring& wiring) override;

 private:
  CellHit* cellHit_ = nullptr;
  GameBoardController* controller_ = nullptr;
  GameBoardMediator* board_ = nullptr;
  GameBoardModel* model_ = nullptr;

  void hitAround(GameItem* cleared);
  void hit(GameItem& item);
  void pay(const GameItem& item, const char* flourish, int points);
};

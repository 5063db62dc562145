#pragma once
#include "engine/wiring/Container.h"
#include "words/BoardRules.h"
#include "words/GameEvent.h"

class Firing;
class GameBoardMediator;
class GameBoardModel;
class GameDataController;
class PlayModeController;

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

// What came of it.
enum class HitResult {
  nothing,   // the cell was empty
  spared,    // it stays as it is
  felt,      // the same, but it pulsed
  cracked,   // a lock has fewer steps left
  unlocked,  // a lock is gone, its item stays
  fired,     // a special gem has gone off
  cleared,   // the cell is empty now; so it is after the next two, which leave on their own
  defused,
  captured,
};

// What one hit does to whatever lies in a cell. Who hits, and when, and what one sees of it, is the hitter's.
// Only cells of the board proper may be asked for.
class CellHit : public Bean {
 public:
  void wire(Wiring& wiring) override;

  HitResult hit(BoardRules::Place cell, Hitter by);

 private:
  struct Rule;
  Firing* firing_ = nullptr;
  GameBoardMediator* board_ = nullptr;
  GameBoardModel* model_ = nullptr;
  GameDataController* player_ = nullptr;
  PlayModeController* playMode_ = nullptr;

  static const Rule& ruleOf(Hitter by);
  HitResult fire(GameItem& gem, const Rule& rule);
  HitResult defuse(GameItem& bomb, const Rule& rule);
  HitResult capture(GameItem& ghost);
  HitResult strikeLock(GameItem& item, const Rule& rule);
  HitResult clear(GameItem& item, const Rule& rule);
  void leaveCell(const GameItem& item);
};

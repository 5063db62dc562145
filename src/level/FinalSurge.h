#pragma once
#include <memory>
#include <vector>

#include "engine/wiring/Container.h"

class Firing;
class GameBoardModel;
class GameDataController;
class GameItem;
class GameLoopController;

// The final surge: once the goal is reached, every special gem that is left fires, one a cycle.
// Their cascades make new ones. Nobody wants to watch that for a minute, so time hurries from the fourth gem
// on that fires, whatever set it off.
class LastHurrahController : public Bean {
 public:
  void wire(Wiring& wiring) override;

  bool showLastHurrah = false;           // the words FINAL SURGE were started on this level
  bool lastHurrahLogicComplete = false;  // it has fired once, or found nothing to fire
  int scoreBeforeFinalSurge = 0;

  bool boardHasNoMoreSpecialPieces() const { return specials().empty(); }

 private:
  GameBoardModel* model_ = nullptr;
  GameDataController* player_ = nullptr;
  Firing* firing_ = nullptr;
  GameLoopController* loop_ = nullptr;
  int fired_ = 0;

  std::vector<std::shared_ptr<GameItem>> specials() const;  // column by column, from the top
  void resetLevel();
  void fireOne();
  void countFire();
};

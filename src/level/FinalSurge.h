#pragma once
#include <memory>
#include <vector>

#include "engine/wiring/Container.h"

class Firing;
class GameBoardModel;
class GameDataController;
class GameItem;

// The final surge: once the goal is reached, every special gem that is left fires, one a cycle.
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

  std::vector<std::shared_ptr<GameItem>> specials() const;  // column by column, from the top
  void resetLevel();
  void fireOne();
};

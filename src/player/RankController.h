#pragma once
#include <string>
#include <utility>

#include "engine/wiring/Container.h"
#include "player/Rank.h"

class GameDataController;

// The ladder of ranks, which follow from the score alone: eight titles of seven ascensions each.
class RankController : public Bean {
 public:
  void wire(Wiring& wiring) override;

  Rank getCurrentRank(int score) const;
  // The rank that the player has from now on, and whether it is higher than all before. Only then is it the
  // score's, and announced; otherwise it stays `rank`.
  std::pair<Rank, bool> checkForNewRank(const Rank& rank, int score);
  // "Archon 1st Asc"
  std::string getRankLabelBasedOnScore(int score) const;
  // Where the score's ascension begins and where the next one does; two zeros on the last.
  std::pair<int, int> getRankProgresMinMaxValues(int score) const;

 private:
  GameDataController* player_ = nullptr;
};

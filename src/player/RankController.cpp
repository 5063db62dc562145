/*
 * Works out ranks from a score by its place among ascending thresholds, and announces a rank above
 * the highest one in the player's record. levelOf does the search, and the public methods build on
 * the number from 1 to 56 that it gives. Only checkForNewRank reads or changes the record; the
 * other results depend on the score alone.
 */
#include "player/RankController.h"

#include <algorithm>
#include <array>

#include "player/GameDataController.h"
#include "words/GameEvent.h"

namespace {

constexpr int ASCENSIONS = 7;
constexpr std::array TITLES{"Apprentice",   "Acolyte", "Alchemist",     "Adept",
                            "Master Adept", "Archon",  "Master Archon", "Prince of the Pool"};
// The score that each rank begins with, a title a line.
constexpr std::array THRESHOLDS{
    0,        5000,     15000,    30000,    45000,    60000,    80000,     //
    100000,   125000,   150000,   175000,   200000,   225000,   250000,    //
    300000,   350000,   400000,   450000,   500000,   550000,   600000,    //
    675000,   750000,   825000,   900000,   975000,   1050000,  1125000,   //
    1300000,  1400000,  1500000,  1600000,  1700000,  1800000,  1900000,   //
    2000000,  2200000,  2400000,  2600000,  2800000,  3000000,  3300000,   //
    4000000,  5000000,  6000000,  7000000,  8000000,  9000000,  10000000,  //
    11000000, 12000000, 13000000, 14000000, 15000000, 16000000, 17000000,
};
// Keeps the title index of each level inside TITLES. The thresholds must also ascend, since
// levelOf uses a binary search.
static_assert(THRESHOLDS.size() == TITLES.size() * ASCENSIONS);

// Counts the thresholds at or below the score: 4999 gives 1, 5000 gives 2. Raising negative scores
// to 0 keeps the result at 1 or more, which the callers' index arithmetic needs.
int levelOf(int score) {
  const auto next = std::ranges::upper_bound(THRESHOLDS, std::max(score, 0));
  return static_cast<int>(next - THRESHOLDS.begin());
}

std::string ordinal(int number) {
  constexpr std::array ENDINGS{"st", "nd", "rd"};
  return std::to_string(number) + (number <= 3 ? ENDINGS[static_cast<size_t>(number - 1)] : "th");
}

}  // namespace

void RankController::wire(Wiring& wiring) {
  wiring.inject(player_);
}

Rank RankController::getCurrentRank(int score) const {
  Rank rank;
  rank.lvl = levelOf(score);
  // Level 8 gives 7 % 7 + 1 = 1 here and title index 7 / 7 = 1 below: "Acolyte 1st Ascension".
  rank.deg = (rank.lvl - 1) % ASCENSIONS + 1;
  rank.desc = TITLES[static_cast<size_t>((rank.lvl - 1) / ASCENSIONS)];
  rank.degree = ordinal(rank.deg) + " Ascension";
  rank.title = rank.desc + " " + rank.degree;
  return rank;
}

std::pair<Rank, bool> RankController::checkForNewRank(const Rank& rank, int score) {
  int& highest = player_->playerData->playerHighestRank;
  if (levelOf(score) <= highest) return {rank, false};
  const Rank reached = getCurrentRank(score);
  // Set before the event goes out, so that a listener that checks the same score again finds
  // nothing new. A jump over several ranks sends one event, for the last.
  highest = reached.lvl;
  send(GameEvent::AWARD_PLAYER_RANK, reached);
  return {reached, true};
}

std::string RankController::getRankLabelBasedOnScore(int score) const {
  const Rank rank = getCurrentRank(score);
  return rank.desc + " " + ordinal(rank.deg) + " Asc";
}

std::pair<int, int> RankController::getRankProgresMinMaxValues(int score) const {
  const auto level = static_cast<size_t>(levelOf(score));
  // Level 56 has no next threshold to read. A score of 7000 is level 2 and gives 5000 and 15000.
  if (level == THRESHOLDS.size()) return {0, 0};
  return {THRESHOLDS[level - 1], THRESHOLDS[level]};
}

#pragma once
#include <memory>
#include <string>
#include <vector>

class MarkerStar;

// The reckoning of a won level, settled and saved before the player sees it.
struct LevelTally {
  static constexpr int goldPerTimeUnit = 25, goldPerTurn = 10, pointsPerStar = 200;

  // The stars that were still lit, in the order in which they fly into the tally.
  std::vector<std::shared_ptr<MarkerStar>> stars;
  int goldTiles = 0, platinumTiles = 0;
  bool isGilded = false;  // the gold tiles are those that the player has gilded
  int itemsGold = 0;
  std::vector<std::string> items;  // pictures of what it came from
  int goldBonus = 0;               // for the time or the turns left
  int score = 0;                   // without any bonus
  int scoreBonus = 0;
  int totalScore = 0;
  int levelGoldTotal = 0;
};

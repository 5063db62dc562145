#pragma once
#include <array>

class GameDataController;
struct PlayerDataVO;

// Stars make a power item better, one step after the other. What a step does is up to whoever uses the item,
// and reads the record's count.
struct UpgradePath {
  struct Step {
    const char* name;
    const char* description;
  };
  static constexpr int length = 6;

  const char* item;  // as its pictures are named
  int PlayerDataVO::*count;
  std::array<Step, length> steps;

  static constexpr int cost(int step) { return 10 + 5 * step; }  // in stars; steps count from 0 here
  int bought(const PlayerDataVO& record) const;
  bool isNextForSale(const GameDataController& player) const;  // there is one, and the stars suffice
};
extern const std::array<UpgradePath, 4> upgradePaths;

bool isAnUpgradeAvailable(const GameDataController& player);

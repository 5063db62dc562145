#include "progression/Upgrades.h"

#include <algorithm>

#include "player/GameDataController.h"

const std::array<UpgradePath, 4> upgradePaths{
    {{"Hammer",
      &PlayerDataVO::hammerUpgrades,
      {{{"REDUX I", "Reduces the cost of Surge Hammer by 25%"},
        {"STAR SMIGHT", "Surge Hammer can smash Starfire and Orion gems"},
        {"STONE BURST", "Surge Hammer can destroy Surge Stones"},
        {"BLOCK BURST", "Destroys Stone blocks in one strike"},
        {"CHAIN STRIKE", "Surge Hammer breaks away Dual Chains in one strike"},
        {"FROST STRIKE", "Surge Hammer breaks away Deeply Frozen tiles in one strike"}}}},
     {"Lightning",
      &PlayerDataVO::lightningUpgrades,
      {{{"CHAIN STRIKE", "Lightning Bolt destroys Dual Chains in one strike"},
        {"FROST STRIKE", "Lightning Bolt destroys Deeply Frozen tiles in one strike"},
        {"REDUX I", "Reduces the cost of Lightning Bolt by 15%"},
        {"HYPER STRIKE", "Lightning Bolt can destroy Darezido Gems"},
        {"FREE LIGHT", "Lightning Bolt does not cost a turn when used on Turn-Based Levels"},
        {"REDUX II", "Reduces the cost of Lightning Bolt by 25%"}}}},
     {"Bomb",
      &PlayerDataVO::bombUpgrades,
      {{{"EXPANDER I", "Increases the blast radius of the Surge Bomb"},
        {"MIGHT STRIKE", "Surge Bomb breaks through dual locks with one blast"},
        {"FIRE STRIKE", "Surge Bomb melts through deeply frozen tiles in one blast"},
        {"EXPANDER II", "Further increases the blast radius of the Surge Bomb"},
        {"REDUX I", "Reduces the cost of the Surge Bomb by 25%"},
        {"SHOCK BLOCK", "Surge Bomb is able to do damage to Stone Blocks"}}}},
     {"Wand",
      &PlayerDataVO::wandUpgrades,
      {{{"REDUX I", "Reduces the cost of Swap Wand by 10%"},
        {"FROST SWAP", "Swap Wand can swap Frozen Tiles"},
        {"LOCk SWAP", "Swap Wand can swap Locked Tiles"},
        {"PICK SWAP", "Swap Wand can swap Pick-Ups"},
        {"POWER SWAP", "Swap Wand can swap Power-Ups"},
        {"REDUX II", "Reduces the cost of Swap Wand by 20%"}}}}}};

// A saved record may hold any number.
int UpgradePath::bought(const PlayerDataVO& record) const {
  return std::clamp(record.*count, 0, length);
}

bool UpgradePath::isNextForSale(const GameDataController& player) const {
  const int next = bought(*player.playerData);
  return next < length && player.starsAvailable() >= cost(next);
}

bool isAnUpgradeAvailable(const GameDataController& player) {
  return std::ranges::any_of(upgradePaths,
                             [&](const UpgradePath& path) { return path.isNextForSale(player); });
}

#include "player/LevelGates.h"

#include "player/PlayerDataVO.h"
#include "words/Constants.h"

bool PlayerDataVO::*LevelGates::before(int level) {
  switch (level) {
    case 26:
      return &PlayerDataVO::playerUnlockedGate25;
    case 51:
      return &PlayerDataVO::playerUnlockedGate50;
    case 76:
      return &PlayerDataVO::playerUnlockedGate75;
    case 101:
      return &PlayerDataVO::playerUnlockedGate100;
    case 126:
      return &PlayerDataVO::playerUnlockedGate125;
    case 151:
      return &PlayerDataVO::playerUnlockedGate150;
  }
  return nullptr;
}

std::string LevelGates::pictureBefore(int level) {
  return "MAP_LevelGate/000" + std::to_string(Constants::landOf(level));
}

bool LevelGates::open(PlayerDataVO& record, Payment payment) {
  const auto gate = before(record.playerHighestLevel);
  int& purse = payment == Payment::gold ? record.playerGold : record.playerGoldenKeys;
  const int cost = payment == Payment::gold ? price : 1;
  if (!gate || record.*gate || purse < cost) return false;
  purse -= cost;
  record.*gate = true;
  return true;
}

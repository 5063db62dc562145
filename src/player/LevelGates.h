#pragma once
#include <string>

struct PlayerDataVO;

// A gate bars the way to each further 25 levels, and opens once for gold or a golden key.
namespace LevelGates {
inline constexpr int price = 6000;

// The record's flag of the gate before this level; null when there is none.
bool PlayerDataVO::*before(int level);
// Each land has dressed its gate in its own way, though the map data names one picture for all.
std::string pictureBefore(int level);

enum class Payment { gold, key };
// Pays for the gate before the highest level and marks it as open. False, with nothing changed, when the
// player can't pay, and when there is no closed gate.
bool open(PlayerDataVO& record, Payment payment);
}  // namespace LevelGates

#pragma once

// What the type of a board item says. Pieces of one type match.
namespace ItemType {
// By day and by night. Starfires and Orions keep theirs.
inline constexpr int blue = 2, green = 3, purple = 4, red = 5, white = 6, yellow = 7, orange = 8;
inline constexpr int firstColour = blue, colours = 7;

inline constexpr int heart = 22, claspedHeart = 42;
inline constexpr int darezido = 101, waterBomb = 102, shield = 103, rainbow = 104;
inline constexpr int surgeStone = 150, stone = 250;  // what lies under one
inline constexpr int shadowTile = 151, magicBarrier = 152;
}  // namespace ItemType

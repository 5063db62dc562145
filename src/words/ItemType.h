#pragma once

// What the type of a board item says. Pieces of one type match.
namespace ItemType {
// Blue, green, purple, red, white, yellow and orange, by day and by night. Starfires and Orions keep theirs.
inline constexpr int firstColour = 2, colours = 7;
inline constexpr int red = 5;

inline constexpr int heart = 22, claspedHeart = 42;
inline constexpr int darezido = 101, waterBomb = 102, shield = 103, rainbow = 104;
inline constexpr int surgeStone = 150, stone = 250;  // what lies under one
inline constexpr int shadowTile = 151, magicBarrier = 152;
}  // namespace ItemType

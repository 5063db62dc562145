#pragma once

// What the type of a board item says. Pieces of one type match.
namespace ItemType {
// By day and by night. Starfires and Orions keep theirs.
inline constexpr int blue = 2, green = 3, purple = 4, red = 5, white = 6, yellow = 7, orange = 8;
inline constexpr int firstColour = blue, colours = 7;

// What lies among the gems to be collected.
inline constexpr int amphora = 20, goldBag = 21, heart = 22, prize = 23, goldCoin = 24;
inline constexpr int rainSign = 25, waveSign = 26, streamSign = 27, stormSign = 28, poolCharge = 29;
inline constexpr int bomb = 31, lightning = 32, hammer = 33, wand = 34, poolJar = 35;
inline constexpr int claspedHeart = 42, timeGlass = 53;

inline constexpr int darezido = 101, waterBomb = 102, shield = 103, rainbow = 104;
inline constexpr int surgeStone = 150, stone = 250;  // what lies under one
inline constexpr int shadowTile = 151, magicBarrier = 152;
}  // namespace ItemType

#pragma once

// The types of what lies among the gems to be collected, besides the hearts.
namespace ItemType {
inline constexpr int amphora = 20, goldBag = 21, prize = 23, goldCoin = 24;
inline constexpr int rainSign = 25, waveSign = 26, streamSign = 27, stormSign = 28, poolCharge = 29;
inline constexpr int bomb = 31, lightning = 32, hammer = 33, wand = 34, poolJar = 35;
inline constexpr int timeGlass = 53;
}  // namespace ItemType

#pragma once
#include <optional>
#include <string_view>

#include "words/EffectRequests.h"
#include "words/Special.h"

struct PlayerDataVO;
class SpecialPieceAnimationCountController;

// How a big number looks: its digits, the two sizes that it swells to, and the light behind it.
struct MegaLook {
  const char* digits;
  double firstSize, secondSize;
  BurstVO::Kind burst;
  double burstScale;  // 0: no light
  double above = 0;   // the middle of its cell, where the gold that it pays has its place
};

// What the points of a request depend on: the player's upgrades, and the gems fired in this chain.
struct MegaPoints {
  MegaPoints(const PlayerDataVO& player, const SpecialPieceAnimationCountController& fired);

  int hammer, lightning, bomb, wand;
  int darezidoChain, rainbowChain, starfireChain, orionChain;
};

struct MegaText {
  std::string_view name;
  int (*points)(const MegaPoints& values);
  const MegaLook& look;
  // A gem set off by something pays more than on its own, once: then the flag of its breaker falls.
  std::optional<Trigger> by = {};
  Special gem = {};

  // Null for an unknown name.
  static const MegaText* find(std::string_view name);
  static std::string_view nameOf(Special gem, const Breakers& breakers);
};

#pragma once
#include <string>
#include <vector>

#include "engine/display/Geometry.h"

class DisplayContainer;
class EffectKit;

// Sixteen stars that fly out in a ring, turning and growing.
namespace StarBurst {
struct Style {
  double startScale, endScale;
  bool fades;        // else the stars stay bright to the end
  bool whilePaused;  // runs on while play is paused
};
inline constexpr Style StarBurstParticle{0.25, 1, false, false};          // something has landed
inline constexpr Style StarBurstReplenishParticle{0.25, 1, true, true};   // hearts refilled
inline constexpr Style GoldEarnedParticleBurst{0.75, 1.25, true, false};  // a level's gold
inline constexpr Style ParticleBurstMultiplier{0.25, 1, true, false};     // a run in a cascade

inline constexpr char BLUE[] = "VFX_Particles/BLU_0000";
inline constexpr char PURPLE[] = "VFX_Particles/PRP_0000";
inline constexpr char YELLOW[] = "VFX_Particles/YEL_0000";

// A ring of light around a place in the layer.
void add(const EffectKit& kit, DisplayContainer& layer, Point place, const Style& style, const char* star);
// A ring of solid stars, each made of pictures that lie on top of each other.
void add(const EffectKit& kit, DisplayContainer& layer, Point place, const Style& style,
         const std::vector<std::string>& star);
}  // namespace StarBurst

#pragma once
#include <string>

#include "engine/display/Canvas.h"

class DisplayContainer;
class EffectKit;
class GameItem;
class ParticleSystemController;

// A piece that breaks: its code, its name ("Gem_Blue"), and how long its run is. Four are grander than three,
// and five grander still.
struct BrokenPiece {
  int type = -1;
  std::string name;
  int runLength = 3;
};

// The light that pieces of this code give off.
Color lightOf(int type);

// What a matched piece leaves in its cell: it flashes white, then light and sparks in its colour fly off, and
// splinters fall. Gone before the next piece has come to rest. What has no colour leaves nothing.
void shatter(const EffectKit& kit, ParticleSystemController& particles, DisplayContainer& layer, Point middle,
             const BrokenPiece& piece);
// The same for an item that leaves the board now but is hit by light only after so many seconds: its picture
// stays until then.
void shatterLater(const EffectKit& kit, ParticleSystemController& particles, const GameItem& item,
                  double seconds);

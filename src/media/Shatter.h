#pragma once
#include "engine/display/Geometry.h"

class DisplayContainer;
class EffectKit;
class ParticleSystemController;

// What a matched piece leaves in its cell: a flash and sparks in its colour, and splinters that fall. Gone
// before the next piece has come to rest. `type` is the piece's code; what has no colour leaves nothing.
void shatter(const EffectKit& kit, ParticleSystemController& particles, DisplayContainer& layer, Point middle,
             int type);

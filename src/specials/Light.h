#pragma once
#include <string>

#include "engine/display/Canvas.h"
#include "words/BoardRules.h"

class DisplayContainer;
class EffectKit;

// What the lights over the board are made of, whoever strikes. They end themselves, and nothing waits for
// them.
namespace Light {

// The direction of a way, for pictures that point to the right.
double angleOf(Point way);

// A picture that appears at once at its time, grows and fades away.
struct Flash {
  double delay, seconds;
  double from, to;  // scale
  double turn = 0;
};
void flash(const EffectKit& effects, DisplayContainer& layer, const std::string& picture, Point place,
           const Flash& how);

// Covers a change that comes at one blow, so many seconds from now.
void cover(const EffectKit& effects, DisplayContainer& layer, Point place, Color colour, double delay = 0);

// An emptied cell keeps the light of what has cleared it for a moment.
struct FloorGlow {
  Color colour;
  double delay = 0, seconds = 0.85;
};
void glow(const EffectKit& effects, BoardRules::Place cell, const FloorGlow& how);

}  // namespace Light

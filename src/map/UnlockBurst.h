#pragma once
#include <functional>

#include "engine/display/Geometry.h"

class AnimationClock;
class Assets;
class DisplayContainer;

// Two stars of light that flare up and turn against each other where something opens. They last one second,
// and take themselves away.
void addUnlockBurst(DisplayContainer& parent, Point place, const Assets& assets, AnimationClock& clock,
                    std::function<void()> ended);

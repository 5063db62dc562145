#pragma once
#include "engine/motion/AnimationClock.h"
#include "engine/motion/Timer.h"

// The game's clocks. Nothing of the engine's own runs on them: the game purges them at will.
struct Clocks {
  AnimationClock global;  // menus, pop-ups, shutters: runs also while play is paused
  AnimationClock game;    // everything on the board: stands still while play is paused
  // Flights and shakes: a pause holds what runs at that moment. They slow down towards their end.
  AnimationClock path{Ease::quadOut};
  Timers timers;
  Timers playTimers;  // stand still while play is paused
};

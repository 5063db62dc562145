#pragma once
#include <utility>

// When a tile acts: after `delay` turns it begins to count, and then it is due every `interval` turns.
struct TurnCount {
  int delay = 0, interval = 0;
  int count = 0;

  // One more turn. Tells whether the tile is due.
  bool next() {
    if (delay > 0) return --delay, false;
    if (++count < interval) return false;
    count = 0;
    return true;
  }
};

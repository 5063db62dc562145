#pragma once
class Container;

// The board's floor and frame, and what lies on cells.
void addTiles(Container& wiring);
// Only what lies on pieces, a part of the above.
void addLocks(Container& wiring);

#pragma once
class Container;

// The board's floor and frame, and what lies on cells.
void addTiles(Container& wiring);

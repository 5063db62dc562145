#pragma once
class Container;

// The players of this device: their records, what they earn and own, and the files that keep it.
void addPlayer(Container& wiring);

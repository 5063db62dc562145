#pragma once

class Container;

// The surge pool: what it swallows, and what it gives.
void addSurge(Container& wiring);
// The attacks alone: they need the board, but nobody who shows the dial.
void addAttacks(Container& wiring);

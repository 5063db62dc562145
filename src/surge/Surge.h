#pragma once

class Container;

// The surge pool: what it swallows, and what it gives.
void addSurge(Container& wiring);

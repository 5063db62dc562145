#pragma once

class Container;

// The map of the levels, and what opens from it.
void addMap(Container& wiring);

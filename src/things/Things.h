#pragma once

class Container;

// Registers all that lies on the board to be collected.
void addThings(Container& wiring);

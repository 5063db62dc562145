#pragma once

class Container;

// The board: its model, what the player's touches do to it, and the cascade.
void addBoard(Container& wiring);

#pragma once

class Container;

// The power items in the player's hand: their slots, the drag, and what each does to the board.
void addPowerItems(Container& wiring);

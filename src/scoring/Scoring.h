#pragma once

class Container;

// Points and praise as the player sees them, the reckoning at a level's end, and ranks.
void addScoring(Container& wiring);

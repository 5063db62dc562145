#pragma once

class Container;

// Why to come back tomorrow: daily quests, and power items that grow with the player's stars.
void addProgression(Container& wiring);

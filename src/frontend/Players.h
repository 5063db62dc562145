#pragma once

class Container;

// The panels in which the players of this device are chosen and named.
void addPlayers(Container& wiring);

#pragma once

class Container;

// What surrounds the board: numbers, counters, announcements, the level's own menu and dialogs.
void addHud(Container& wiring);

#pragma once

class Container;

// What the device does for the game beside playing it: reports, reminders, sharing and rating.
void addServices(Container& wiring);

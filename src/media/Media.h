#pragma once

class Container;

// What pleases eye and ear in a level: splinters, bursts, flights and sounds.
void addMedia(Container& wiring);

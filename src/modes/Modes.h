#pragma once
class Container;

// The goals that a level can have.
void addModes(Container& wiring);

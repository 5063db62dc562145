#pragma once
class Container;

// The scenes between the levels.
void addStory(Container& wiring);

#pragma once
class Container;

// A level from its start to its end: its rules, its limit, and who decides how it goes on.
void addLevel(Container& wiring);
// Only who keeps its rules and counts, without what builds and ends a level: for a board on its own.
void addLevelBeans(Container& wiring);

#pragma once
class Container;

// A level from its start to its end: its rules, its limit, and who decides how it goes on.
void addLevel(Container& wiring);

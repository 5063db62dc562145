#pragma once

class Container;

// Special gems and power items.
void addSpecials(Container& wiring);

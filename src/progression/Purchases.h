#pragma once

class Container;

// The panels in which gold is spent.
void addPurchases(Container& wiring);

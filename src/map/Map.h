#pragma once

class Container;

void addMap(Container& wiring);

#pragma once

class Container;

// The frame around everything else: start, screens and the changes between them.
void addShell(Container& wiring);

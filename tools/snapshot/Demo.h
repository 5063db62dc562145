#pragma once
#include "engine/Engine.h"

// Shows what the engine can do, without any asset: gems that turn over a board, a button that answers a
// touch, a masked picture, a flight along a path.
void showDemo(Engine& engine);

// The touches and pictures that go with it.
extern const char* const demoScript;

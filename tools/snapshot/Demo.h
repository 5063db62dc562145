#pragma once
#include "engine/Engine.h"
#include "engine/text/Fonts.h"

// Shows what the engine can do, without any picture of the game: gems that turn over a board, a label with an
// outline, a button that answers a touch, a masked picture, a flight along a path, sparks.
void showDemo(Engine& engine, Fonts& fonts);

// The touches and pictures that go with it.
extern const char* const demoScript;

#pragma once
#include <vector>

#include "engine/display/Picture.h"

// The frame that parts the stage from its surroundings in a window of another shape, for `Screen::edges`.
std::vector<PictureRef> loadStageEdges();

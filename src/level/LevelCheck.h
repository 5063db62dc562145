#pragma once
#include <string>
#include <vector>

#include "words/LevelElement.h"

// What is wrong with a level's data, a line for each fault. A level without any can be started, played and
// won.
std::vector<std::string> faultsOf(const LevelElement& level, bool isNight);

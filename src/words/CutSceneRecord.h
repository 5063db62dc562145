#pragma once
#include <string>

// A story scene between two levels.
struct CutSceneRecord {
  std::string backGround;  // its backdrop, which decides what is loaded
};

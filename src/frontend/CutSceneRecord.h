#pragma once
#include <string>

// A story scene between two levels.
struct CutSceneRecord {
  std::string snd;         // its music
  std::string backGround;  // its backdrop, which decides what is loaded
  bool lightShaft = false;
};

#pragma once
#include <string>

class LevelElement;

// What a level asks for, in words and pictures.
struct LevelGoal {
  std::string text;  // "Score 50,000 Points" and on the next line " in 25 turns"
  std::string playModePicture, levelModePicture;
};

LevelGoal goalOf(const LevelElement& level);

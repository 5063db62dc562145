#pragma once
#include <string>
#include <vector>

// A story scene between two levels: two people talk before a painted place. They are named after those who do
// so most of the time; in the Duke's hall his chancellor stands in for Vazer, and he himself for Ravuvaz.
struct CutSceneRecord {
  enum class Place { unchanged, forward, back };  // forward speaks, back listens
  struct Cue {
    Place place = Place::unchanged;
    int pose = 0;
    double delay = 0;
  };
  // One line of the dialogue; in the last frame both leave.
  struct Frame {
    bool fades = false;
    Cue vazer, ravuvaz;
    int tail = 0;  // of the talk box: which way it points
    std::string text;
  };

  std::string backGround;   // its backdrop, which decides what is loaded
  std::string snd;          // its music
  bool lightShaft = false;  // in the sanctuary: light and water fall through the dome
  std::vector<Frame> scene;
};

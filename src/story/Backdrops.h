#pragma once
#include <string>

#include "engine/display/Geometry.h"

// How two people, their talk box and the buttons stand before one of the painted places.
struct Backdrop {
  struct Stand {
    Point place;
    double scale = 1;
  };
  struct Speaker {
    std::string pictures;  // the beginning of the names of all poses
    Stand forward, back;   // speaking and listening
    Stand fade;            // comes from there, and leaves to there
    Point talk;            // upper left corner of the talk box while he speaks
    Point mouth;           // from where in the box it grows
  };
  struct Prop {  // something that the speakers stand behind
    std::string picture;
    Point place;
    bool mirrored = false;
  };

  std::string name;
  std::string buttons;  // the beginning of their names
  Speaker vazer, ravuvaz;
  Point skip{435, 15};
  Prop prop = {};

  static const Backdrop& named(const std::string& name);
};

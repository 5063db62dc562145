#pragma once
#include <string>
#include <vector>

// Every sound that can be asked for by name. Each is a recipe of sound/effects.txt or a line of
// sound/voices.txt.
struct AudioList {
  struct Group {
    std::string name;
    std::vector<std::string> members;
  };
  static const std::vector<std::string> voices;
  static const std::vector<Group> voiceGroups;
  static const std::vector<std::string> effects;
};

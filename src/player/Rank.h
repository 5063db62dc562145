#pragma once

#include <string>

// A rung of the rank ladder, as the player record keeps it.
struct Rank {
  std::string title;   // "Acolyte 3rd Ascension"
  int lvl = 0;         // 1 to 56
  int deg = 0;         // the ascension, 1 to 7 within each title
  std::string desc;    // "Acolyte"
  std::string degree;  // "3rd Ascension"

  bool operator==(const Rank&) const = default;
};

#pragma once
#include <string>

// A row of the table of badges: earned when the counter that `key` names reaches `val`.
struct Badge {
  std::string title;
  int frame = 0;  // its picture, and its number from 1
  std::string detail;
  std::string key;
  int val = 0;
};

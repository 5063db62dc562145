#pragma once
#include <vector>

#include "engine/wiring/Container.h"

struct LoadingTip {
  const char* title;
  const char* desc;      // two lines
  bool isUseful = true;  // nobody looks for what the game doesn't have yet
};

// What the gates tell the player while they are shut.
class LoadingTipsModel : public Bean {
 public:
  std::vector<std::vector<LoadingTip>> categories;  // power items, surge attacks, all else

  LoadingTipsModel();
};

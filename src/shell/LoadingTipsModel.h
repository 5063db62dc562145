#pragma once
#include <vector>

#include "engine/wiring/Container.h"

struct LoadingTip {
  const char* title;
  const char* desc;  // two lines
};

// What the gates tell the player while they are shut.
class LoadingTipsModel : public Bean {
 public:
  const std::vector<std::vector<LoadingTip>> categories;  // power items, surge attacks, all else

  LoadingTipsModel();
};

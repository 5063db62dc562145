#pragma once
#include <memory>

class DisplayContainer;

// A cell whose piece was cleared; what pays out there shows its flourish in `layer`.
struct RemoveTilesVO {
  std::shared_ptr<DisplayContainer> layer;
  int col = 0, row = 0;
};

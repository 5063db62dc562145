#pragma once
#include "engine/display/DisplayContainer.h"

class Image;
class LumarixTheme;

// The icon of one upgrade step in its frame: bought, still to buy, or selected.
class UpgradeItemRenderer : public DisplayContainer {
 public:
  static constexpr double size = 84;

  UpgradeItemRenderer(LumarixTheme& theme, int path, int step);

  void show(bool isBought);
  void select();

 private:
  Image *bought_, *inactive_;
  Image *boughtFrame_, *inactiveFrame_, *selectedFrame_;
};

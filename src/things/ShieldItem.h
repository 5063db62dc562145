#pragma once
#include <pugixml.hpp>
#include <vector>

#include "board/GameItem.h"

// A shield keeps rewards for whoever matches a piece beside it. A direct hit only makes it swell.
class ShieldItem : public GameItem {
 public:
  explicit ShieldItem(ItemKit& kit);

  std::vector<pugi::xml_node> rewardList;  // the level's elements, each naming one

  void shieldPulse();
  void pulse() override { shieldPulse(); }
};

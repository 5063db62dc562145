#pragma once
#include <array>

#include "engine/wiring/Event.h"

struct PlayerDataVO;

// What the shop sells for gold, in the order of the HUD's slots. An item gets cheaper with its upgrades.
struct ShopItem {
  const char* picture;  // of its family in "ShopIcons/"
  const char* description;
  int PlayerDataVO::*count;
  const EventType<int>& bought;  // adds so many to the record
  int PlayerDataVO::*upgrades;
  struct Price {
    int upgrades;  // from so many on
    int gold;
  };
  std::array<Price, 3> prices;

  int price(const PlayerDataVO& record) const;
};
extern const std::array<ShopItem, 4> shopItems;

// Whether the player's gold buys anything at all.
bool isAPurchaseAvailable(const PlayerDataVO& record);

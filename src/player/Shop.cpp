#include "player/Shop.h"

#include <algorithm>

#include "player/PlayerDataVO.h"
#include "words/GameEvent.h"

const std::array<ShopItem, 4> shopItems{{{"Hammer",
                                          "Breaks an unwanted gem",
                                          &PlayerDataVO::playerHammers,
                                          GameEvent::CALCULATE_HAMMER_COUNT,
                                          &PlayerDataVO::hammerUpgrades,
                                          {{{0, 1000}, {1, 750}, {1, 750}}}},
                                         {"Lightning",
                                          "Destroys all gems of like color",
                                          &PlayerDataVO::playerLightnings,
                                          GameEvent::CALCULATE_LIGHTNING_COUNT,
                                          &PlayerDataVO::lightningUpgrades,
                                          {{{0, 2500}, {3, 2125}, {6, 1875}}}},
                                         {"Bomb",
                                          "Destroys all gems within its blast radius",
                                          &PlayerDataVO::playerBombs,
                                          GameEvent::CALCULATE_BOMB_COUNT,
                                          &PlayerDataVO::bombUpgrades,
                                          {{{0, 3500}, {5, 2625}, {5, 2625}}}},
                                         {"Wand",
                                          "Swaps two gems anywhere on the Surge Grid",
                                          &PlayerDataVO::playerWands,
                                          GameEvent::CALCULATE_WAND_COUNT,
                                          &PlayerDataVO::wandUpgrades,
                                          {{{0, 4000}, {1, 3600}, {6, 3200}}}}}};

int ShopItem::price(const PlayerDataVO& record) const {
  int gold = prices[0].gold;
  for (const Price& step : prices)
    if (record.*upgrades >= step.upgrades) gold = step.gold;
  return gold;
}

bool isAPurchaseAvailable(const PlayerDataVO& record) {
  return std::ranges::any_of(shopItems,
                             [&](const ShopItem& item) { return record.playerGold >= item.price(record); });
}

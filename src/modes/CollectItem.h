#pragma once
#include "board/Thing.h"

// A treasure on the board.
class CollectItem : public Thing {
 public:
  struct Treasure {
    const char *clip, *name, *texture;
    int type;
  };
  // In the order in which a level names how many of each it wants.
  static constexpr Treasure treasures[] = {
      {"ItemAmethyst", "Amethyst", "Items/Amethyst_0000", 71},
      {"ItemGoldOre", "Gold Ore", "Items/GoldOre_0000", 72},
      {"ItemJasper", "Jasper", "Items/Jasper_0000", 73},
      {"ItemLapisLazuli", "LapisLazuli", "Items/LapisLazuli_0000", 74},
      {"ItemTopaz", "Topaz", "Items/Topaz_0000", 75},
  };

  CollectItem(ItemKit& kit, const Treasure& treasure);

  const Treasure& treasure;
};

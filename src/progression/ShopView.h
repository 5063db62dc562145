#pragma once
#include <array>

#include "player/Shop.h"
#include "ui/WidePanel.h"

class Assets;
class BitmapText;
class Button;
class GameDataController;
class Image;
class Label;

// The shop for power items: a tap selects one, PURCHASE buys one of it, again and again while the gold lasts.
class ShopView : public WidePanel {
 public:
  ShopView();
  void wire(Wiring& wiring) override;

 private:
  struct Shelf {
    int price = 0;  // as it is shown, and as it is charged
    Image* glow = nullptr;
    Image* icon = nullptr;  // beside the count
    BitmapText* count = nullptr;
  };

  Assets* assets_ = nullptr;
  GameDataController* player_ = nullptr;
  std::array<Shelf, shopItems.size()> shelves_;
  BitmapText* gold_ = nullptr;
  Label* talk_ = nullptr;
  Button* purchase_ = nullptr;
  int selected_ = -1;

  void fill() override;
  void addShelf(int item);
  void addCount(int item);
  void addTab();
  void showGold();
  void showCounts();
  void select(int item);  // -1: none
  void tap(int item);
  void buy();
};

#pragma once
#include <array>

#include "engine/display/View.h"
#include "engine/wiring/Container.h"

class Image;
class GameBoardMediator;
class ItemCount;
class ItemKit;
class LumarixTheme;
class PowerupsController;

// A slot under the board: a power item and how many the player has. A finger that comes down on it takes one
// out.
class PowerupSlotButton : public DisplayContainer {
 public:
  PowerupSlotButton(LumarixTheme& theme, ItemKit& kit, const GameBoardMediator& board, int index);

  void setCount(int count);
  const std::shared_ptr<DisplayContainer> powerUpContainer;  // the item's place

 private:
  ItemKit& kit_;
  const GameBoardMediator& board_;
  const int index_;
  Image *slot_ = nullptr, *glow_ = nullptr;
  ItemCount* count_ = nullptr;
  bool occupied_ = false;

  void occupy(bool occupied);
  void touched(const Event& event);
};

// The four slots, two on each side of the number of moves.
class PowerupsUIView : public View {
 public:
  void wire(Wiring& wiring) override;
  void postConstruct() override;
  void preDestroy() override { teardown(*this, true); }

  std::array<PowerupSlotButton*, 4> slots{};

 private:
  LumarixTheme* theme_ = nullptr;
  ItemKit* kit_ = nullptr;
  GameBoardMediator* board_ = nullptr;
};

class PowerupsUIMediator : public Bean {
 public:
  void wire(Wiring& wiring) override;

  PowerupsUIView* view = nullptr;  // null while no level is shown

 private:
  PowerupsController* items_ = nullptr;

  void viewAdded(PowerupsUIView& added);
  void viewRemoved(PowerupsUIView&) { view = nullptr; }
  void show(int slot);
};

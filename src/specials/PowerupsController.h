#pragma once
#include <array>
#include <string>

#include "engine/wiring/Container.h"
#include "player/Shop.h"

class GameDataController;

// The four power items that the player owns: hammer, lightning, bomb and wand, numbered as their slots. The
// player's record is the only count; every change goes there at once. So does what was found on the board,
// while it still flies to its slot: no end of the level or the game takes it away.
class PowerupsController : public Bean {
 public:
  enum Item { hammer, lightning, bomb, wand, none = -1 };

  void wire(Wiring& wiring) override;

  int getSelectedSlotIndex() const { return selected_; }  // of the present or last drag
  void select(int slot) { selected_ = slot; }
  int count(int slot) const;     // of those that have landed
  int upgrades(int slot) const;  // 0 to 6
  void incrementPowerupSlotByIndex(int slot) { change(slot, 1); }

 private:
  GameDataController* player_ = nullptr;
  int selected_ = none;
  std::array<int, 4> inFlight_{};

  void change(int slot, int amount);
  void find(const std::string& picture);
  void receive(const std::string& picture);
  void receiveAll();
  // The first talisman of a power item that a player forges gives him one to use.
  void reward(const std::string& talisman);
};

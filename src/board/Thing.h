#pragma once
#include "board/GameItem.h"

// Something to collect among the gems. It falls and is swapped like one, but it matches nothing and no blow
// breaks it: it leaves only at the foot of its column.
class Thing : public GameItem {
 public:
  Thing(ItemKit& kit, Kind kind, std::shared_ptr<Clip> clip);

  // Swells, under a blow or to draw the eye.
  void pulse() override;
};

class Pickup : public Thing {
 public:
  Pickup(ItemKit& kit, std::shared_ptr<Clip> clip) : Thing(kit, Kind::pickup, std::move(clip)) {}
};

class Powerup : public Thing {
 public:
  Powerup(ItemKit& kit, std::shared_ptr<Clip> clip) : Thing(kit, Kind::powerup, std::move(clip)) {}
};

// Turns while it is selected, and then finishes its turn.
class AnimatePickup : public Pickup {
 public:
  AnimatePickup(ItemKit& kit, std::shared_ptr<Clip> clip);
  void startSpinPickup();
  void stopSpinPickup() { clip().loops = false; }
};

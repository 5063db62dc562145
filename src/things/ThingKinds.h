#pragma once
#include <string>

#include "board/Thing.h"
#include "engine/wiring/Event.h"

// One kind of thing that a level may lay on its board, or a shield may keep. What it is worth, and the way
// there, stand in GameObjectAnimator.
struct ThingKind {
  const char* clip;  // its name in level files
  int type;
  const char* pictures;
  GameItem::Kind kind = GameItem::Kind::pickup;
  bool spins = false;                     // while it is selected
  const EventType<>* departed = nullptr;  // tells the tally when it leaves the board

  // Null for any other name.
  static const ThingKind* named(const std::string& clip);
  static const ThingKind& of(int type);
  std::shared_ptr<Thing> make(ItemKit& kit, bool mayTurn) const;
};

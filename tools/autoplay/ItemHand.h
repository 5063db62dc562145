#pragma once
#include "engine/Random.h"
#include "hand/Hand.h"

class Game;

// How the automatic player uses power items: it takes them from their slots by touches and lets them go over
// the board.
class ItemHand {
 public:
  ItemHand(Game& game, Hand& hand, Random& choice) : game_(game), hand_(hand), choice_(choice) {}

  // Now and then carries one to where it does most for the level's goal. False when it doesn't.
  bool use();
  // Reaches for one at a bad moment, dawdles, has the menu or a new beginning come in between, and lets it go
  // anywhere. The player is given it for that, with any upgrades. True when the level began anew.
  bool fumble();

 private:
  struct Aim {
    BoardRules::Place cell, second;  // the wand has two
    double worth = 0;
  };

  Game& game_;
  Hand& hand_;
  Random& choice_;

  Point slot(int item) const;
  Aim aim(int item) const;
  bool isInHand() const;
};

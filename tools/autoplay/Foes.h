#pragma once
#include <memory>
#include <vector>

#include "words/BoardRules.h"

class Game;
class GameItem;

// The ghosts and goblin bombs of a play, so that one knows which of them ended it.
class Foes {
 public:
  struct Foe {
    std::shared_ptr<GameItem> item;
    int turn = 0;               // before which it was there for the first time
    BoardRules::Place place{};  // where it was then
  };

  explicit Foes(Game& game) : game_(game) {}

  // At the board at rest, before each turn.
  void look(int turn);
  // What ended the play; null when turns or time did.
  const Foe* culprit() const;
  // Whether it is a bomb that ran out, or a ghost that found no way up.
  static bool hasEnded(Game& game, const GameItem& item);
  // Whether it is still on the board.
  static bool isLoose(Game& game, const GameItem& item);

 private:
  Game& game_;
  std::vector<Foe> foes_;
};

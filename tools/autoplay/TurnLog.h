#pragma once
#include <ostream>
#include <string>
#include <vector>

#include "words/BoardRules.h"

class Game;
struct Event;

// Writes down what happens on the board of a game, so that a stranger can check the rules from it.
class TurnLog {
 public:
  static const char* const legend;

  TurnLog(Game& game, std::ostream& out) : game_(game), out_(out) {}

  // Every event of the game, as it is sent.
  void hear(const Event& event);

  // The board as it is now, under a title.
  void begin(const std::string& title);
  void move(long turn, const BoardRules::Move& move);
  void rest();

 private:
  Game& game_;
  std::ostream& out_;
  struct Cleared {
    BoardRules::Place cell;
    bool hasGold = false;
  };
  std::vector<Cleared> cells_;  // of the run that is being removed
  int points_ = 0, score_ = 0;

  void add(BoardRules::Place cell);
  void endRun();
  void board();
};

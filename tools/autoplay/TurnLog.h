#pragma once
#include <ostream>
#include <vector>

#include "board/BoardRules.h"

class Table;
struct Event;

// Writes down what happens on a table, so that a stranger can check the rules from it.
class TurnLog {
 public:
  static const char* const legend;

  TurnLog(Table& table, std::ostream& out);
  ~TurnLog();

  void deal(std::uint64_t seed);
  void move(long turn, const BoardRules::Move& move);
  void rest();

 private:
  Table& table_;
  std::ostream& out_;
  // The run that is being removed.
  std::vector<BoardRules::Place> cells_;
  int points_ = 0, score_ = 0;

  void hear(const Event& event);
  void add(BoardRules::Place cell);
  void endRun();
  void board();
};

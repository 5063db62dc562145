#pragma once
#include <cstdint>
#include <optional>
#include <string>

#include "board/BoardRules.h"
#include "shell/Game.h"

class GameBoardModel;
class GameStateController;

// A board of all ten by ten cells that is played by touches, faster than any hand: the game's whole logic,
// events and clocks included, and nothing on a screen.
class Table {
 public:
  Table();

  Game& game() { return game_; }
  GameBoardModel& model() { return model_; }
  const GameStateController& state() const { return state_; }

  // A new board, ready to be played. The same seed gives the same board and the same play.
  void deal(std::uint64_t seed);

  enum class Player { random, greedy };
  // The next move, or none when the board has run out of them.
  std::optional<BoardRules::Move> choose(Player player);
  // Pushes the piece and lets the board come to rest. False when it never does.
  bool play(const BoardRules::Move& move);

  // What is wrong with the board at rest; empty when all is well.
  std::string fault();

 private:
  Game game_;
  Random choice_;
  GameBoardModel& model_;
  GameStateController& state_;
};

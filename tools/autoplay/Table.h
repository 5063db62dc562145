#pragma once
#include <cstdint>
#include <optional>
#include <string>

#include "board/BoardRules.h"
#include "engine/Engine.h"
#include "engine/assets/Assets.h"

class GameBoardModel;
class GameStateController;

// A board that is played by touches, faster than any hand: all of the game's logic, and nothing on a screen.
class Table {
 public:
  explicit Table(std::uint64_t seed);

  Engine& engine() { return engine_; }
  GameBoardModel& model() { return *model_; }
  const GameStateController& state() const { return *state_; }

  // A new board, ready to be played.
  void deal();

  enum class Player { random, greedy };
  // The next move, or none when the board has run out of them.
  std::optional<BoardRules::Move> choose(Player player);
  // Pushes the piece and lets the board come to rest. False when it never does.
  bool play(const BoardRules::Move& move);

  // What is wrong with the board at rest; empty when all is well.
  std::string fault();

 private:
  Assets assets_{{.pixels = false}};
  Engine engine_;
  Random choice_;
  GameBoardModel* model_ = nullptr;
  GameStateController* state_ = nullptr;
};

#pragma once
#include <array>
#include <functional>

#include "words/BoardRules.h"

class Game;

// What the goal of the level in play makes worth doing. The greedy player weighs its moves by it.
struct Wishes {
  using Cells = std::array<std::array<double, BoardRules::rows>, BoardRules::columns>;

  Cells cell;  // clearing what lies here
  // A run that leaves, beyond its cells.
  std::function<double(const BoardRules::Run&, const BoardRules::Board&)> run;
};

Wishes wishesOf(Game& game);

#pragma once
#include <array>
#include <string_view>

#include "board/MatchPiece.h"
#include "words/ItemType.h"

// The two families of plain pieces, in the order of their types.
using PieceNames = std::array<std::string_view, ItemType::colours>;

// A piece by day.
class Gem : public MatchPiece {
 public:
  static constexpr PieceNames names{"Gem_Blue",  "Gem_Green",  "Gem_Purple", "Gem_Red",
                                    "Gem_White", "Gem_Yellow", "Gem_Orange"};
  // `name` must be one of the family.
  Gem(ItemKit& kit, const std::string& name);
};

// A piece by night.
class Runestone : public MatchPiece {
 public:
  static constexpr PieceNames names{"RSTN_Blue",  "RSTN_Green",  "RSTN_Purple", "RSTN_Red",
                                    "RSTN_White", "RSTN_Yellow", "RSTN_Orange"};
  Runestone(ItemKit& kit, const std::string& name);
};

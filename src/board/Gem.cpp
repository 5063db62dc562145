#include "board/Gem.h"

#include <algorithm>
#include <cassert>

#include "board/ItemKit.h"
#include "words/Constants.h"

namespace {
void dress(MatchPiece& piece, const std::string& name, const PieceNames& family) {
  const auto found = std::find(family.begin(), family.end(), name);
  assert(found != family.end() && "a piece is made from a name of its own family");
  piece.gemName = name;
  piece.type = static_cast<int>(found - family.begin()) + ItemType::firstColour;
  if (Constants::isPhone()) piece.setScale(1.09);
}
}  // namespace

Gem::Gem(ItemKit& kit, const std::string& name) : MatchPiece(kit, kit.clip(name + "/Rotate", 30)) {
  dress(*this, name, names);
}

Runestone::Runestone(ItemKit& kit, const std::string& name)
    : MatchPiece(kit, kit.clip(name + "/Rotate", 30)) {
  dress(*this, name, names);
}

#pragma once
#include "words/ItemType.h"

// How the pictures of the seven colours end, by the type of a piece; null for what has no colour.
inline const char* colourCode(int type) {
  constexpr const char* codes[] = {"BLU", "GRN", "PRP", "RED", "WHT", "YEL", "ORG"};
  const int colour = type - ItemType::firstColour;
  return colour >= 0 && colour < ItemType::colours ? codes[colour] : nullptr;
}

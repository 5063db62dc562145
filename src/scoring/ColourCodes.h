#pragma once

// How the pictures of the seven colours end, by the type code of a piece; null for what has no colour.
inline const char* colourCode(int type) {
  constexpr const char* codes[] = {"BLU", "GRN", "PRP", "RED", "WHT", "YEL", "ORG"};
  return type >= 2 && type <= 8 ? codes[type - 2] : nullptr;
}

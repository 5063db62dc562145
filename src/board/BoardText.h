#pragma once
#include <string>

#include "words/BoardRules.h"

// Boards as letters, for tests, logs and tools: one line a row from the top, one letter a cell.
//   B G P R W Y O  a free piece of that colour    .  empty    #  no cell
namespace BoardText {
// Missing cells at the right and at the bottom don't exist. Blanks at the beginning of a line don't count.
BoardRules::Board read(const std::string& text);
std::string write(const BoardRules::Board& board);

char letterOf(int type);  // '?' for what is no plain colour
int typeOf(char letter);  // 0 for no colour
}  // namespace BoardText

#include "board/BoardText.h"

#include <sstream>
#include <string_view>

#include "words/ItemType.h"

namespace {
constexpr std::string_view colours = "BGPRWYO";  // in the order of their types
}  // namespace

namespace BoardText {
using namespace BoardRules;

char letterOf(int type) {
  const int index = type - ItemType::firstColour;
  return index >= 0 && index < static_cast<int>(colours.size()) ? colours[index] : '?';
}

int typeOf(char letter) {
  const auto index = colours.find(letter);
  return index == std::string_view::npos ? 0 : static_cast<int>(index) + ItemType::firstColour;
}

Board read(const std::string& text) {
  Board board;
  std::istringstream lines(text);
  std::string line;
  for (int row = 0; row < rows && lines >> line; ++row)
    for (int column = 0; column < columns && column < static_cast<int>(line.size()); ++column) {
      Cell& cell = board[column][row];
      if (line[column] != '#') cell.traits = playable;
      if (const int type = typeOf(line[column]))
        cell = {static_cast<std::uint16_t>(type), static_cast<std::uint16_t>(playable | freePiece)};
    }
  return board;
}

std::string write(const Board& board) {
  std::string text;
  for (int row = 0; row < rows; ++row) {
    for (int column = 0; column < columns; ++column) {
      const Cell& cell = board[column][row];
      text += !cell.has(playable) ? '#' : cell.has(occupied) ? letterOf(cell.type) : '.';
    }
    text += '\n';
  }
  return text;
}
}  // namespace BoardText

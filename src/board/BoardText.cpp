#include "board/BoardText.h"

#include <algorithm>
#include <cctype>
#include <iterator>
#include <sstream>
#include <string_view>

#include "board/GameBoardModel.h"
#include "board/GameItem.h"
#include "words/ItemType.h"

namespace {
constexpr struct {
  char letter;
  int type;
} letters[] = {{'B', ItemType::blue},     {'G', ItemType::green},    {'P', ItemType::purple},
               {'R', ItemType::red},      {'W', ItemType::white},    {'Y', ItemType::yellow},
               {'O', ItemType::orange},   {'D', ItemType::darezido}, {'N', ItemType::rainbow},
               {'A', ItemType::waterBomb}};

std::string marksOf(const GameItem& item) {
  std::string marks;
  if (item.special() == Special::starfire) marks += '*';
  if (item.special() == Special::orion) marks += '+';
  for (const TileBlocker* lock : item.locks()) {
    marks += lock->kind().letter;
    if (lock->stateStep() > 1) marks += std::to_string(lock->stateStep());
  }
  return marks;
}
}  // namespace

namespace BoardText {
using namespace BoardRules;

char letterOf(int type) {
  const auto* known = std::ranges::find(letters, type, &std::remove_reference_t<decltype(*letters)>::type);
  return known == std::end(letters) ? '?' : known->letter;
}

int typeOf(char letter) {
  const auto* known =
      std::ranges::find(letters, letter, &std::remove_reference_t<decltype(*letters)>::letter);
  return known == std::end(letters) ? 0 : known->type;
}

std::vector<Item> readLine(const std::string& line) {
  std::vector<Item> items;
  for (const char sign : line) {
    const std::optional<Lock> lock = lockWritten(sign);
    if (std::isspace(static_cast<unsigned char>(sign)))
      continue;
    else if (sign == '*' || sign == '+')
      items.back().special = sign == '*' ? Special::starfire : Special::orion;
    else if (lock)
      items.back().lock = lock;
    else if (std::isdigit(static_cast<unsigned char>(sign)))
      items.back().hits = sign - '0';
    else
      items.push_back({sign, sign == 'D'   ? Special::darezido
                             : sign == 'N' ? Special::rainbow
                             : sign == 'A' ? Special::waterBomb
                                           : Special::none});
  }
  return items;
}

Board read(const std::string& text) {
  Board board;
  std::istringstream lines(text);
  std::string line;
  for (int row = 0; row < rows && std::getline(lines >> std::ws, line); ++row) {
    const std::vector<Item> items = readLine(line);
    for (int column = 0; column < columns && column < static_cast<int>(items.size()); ++column) {
      const char letter = items[column].letter;
      Cell& cell = board[column][row];
      if (letter != '#') cell.traits = playable;
      if (const int type = typeOf(letter))
        cell = {static_cast<std::uint16_t>(type), static_cast<std::uint16_t>(playable | freePiece)};
    }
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

std::string write(const GameBoardModel& board) {
  std::string marks[columns][rows];
  std::size_t widest = 0;
  for (int column = 0; column < columns; ++column)
    for (int row = 0; row < rows; ++row)
      if (const GameItem* item = board.item(column, row)) {
        marks[column][row] = marksOf(*item);
        widest = std::max(widest, marks[column][row].size());
      }
  const std::string plain = write(board.cells());
  std::string text;
  for (int row = 0; row < rows; ++row) {
    for (int column = 0; column < columns; ++column) {
      text += plain[row * (columns + 1) + column];
      text += marks[column][row];
      if (column + 1 < columns) text.append(widest - marks[column][row].size(), ' ');
    }
    text += '\n';
  }
  return text;
}
}  // namespace BoardText

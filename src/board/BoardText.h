#pragma once
#include <optional>
#include <string>
#include <vector>

#include "words/BoardRules.h"
#include "words/Special.h"

class GameBoardModel;
enum class Lock;

// Boards as letters, for tests, logs and tools: one line a row from the top, one letter a cell.
//   B G P R W Y O  a piece of that colour    .  empty    #  no cell
//   D  a Darezido    N  a Rainbow    A  a water bomb    ?  anything else
// Behind the letter stands what is special about a piece:
//   *  a Starfire    +  an Orion
//   i c s k u  it lies under ice, chain, snow, stone block, surge stone
//   2  so many hits are left on what it lies under, if there are several: Ri2
namespace BoardText {
struct Item {
  char letter = '.';
  Special special = Special::none;
  std::optional<Lock> lock = {};
  int hits = 1;
};
std::vector<Item> readLine(const std::string& line);

// Missing cells at the right and at the bottom don't exist. Blanks don't count.
BoardRules::Board read(const std::string& text);
std::string write(const BoardRules::Board& board);
// With all that is special, in columns.
std::string write(const GameBoardModel& board);

char letterOf(int type);  // '?' for what has no letter
int typeOf(char letter);  // 0 for no piece
}  // namespace BoardText

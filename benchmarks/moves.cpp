#include <chrono>
#include <cstdio>

#include "../tools/autoplay/Table.h"

// Moves a second of the game's whole logic, events and clocks included, on one core.
int main() {
  constexpr int moves = 20000;
  Table table;
  std::uint64_t seed = 1;
  table.deal(seed);
  const auto begin = std::chrono::steady_clock::now();
  for (int played = 0; played < moves;) {
    if (const auto move = table.choose(Table::Player::random)) {
      table.play(*move);
      ++played;
    } else {
      table.deal(++seed);
    }
  }
  const double seconds = std::chrono::duration<double>(std::chrono::steady_clock::now() - begin).count();
  std::printf("moves %.0f 1/s\n", moves / seconds);
}

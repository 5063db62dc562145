#include <chrono>
#include <cstdio>

#include "../tools/autoplay/AutoPlayer.h"
#include "../tools/autoplay/Tables.h"
#include "shell/Game.h"

// Moves a second of the game's whole logic, events and clocks included, on one core.
int main() {
  constexpr int moves = 20000;
  const auto game = openBoard();
  std::uint64_t seed = 1;
  dealBoard(*game, seed);
  AutoPlayer player(*game, AutoPlayer::Style::random, seed);
  const auto begin = std::chrono::steady_clock::now();
  for (int played = 0; played < moves;) {
    if (const auto move = player.choose()) {
      player.play(*move);
      ++played;
    } else {
      dealBoard(*game, ++seed);
    }
  }
  const double seconds = std::chrono::duration<double>(std::chrono::steady_clock::now() - begin).count();
  std::printf("moves %.0f /s\n", moves / seconds);
}

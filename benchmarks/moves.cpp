#include <chrono>
#include <cstdio>

#include "../tools/autoplay/AutoPlayer.h"
#include "../tools/autoplay/Tables.h"
#include "Game.h"

// Moves a second of the whole game but for its pictures and sounds, on one core: levels with all that stands
// around their board, played from their beginning to their end.
int main() {
  constexpr int moves = 5000, level = 10;  // a full board
  std::uint64_t seed = 1;
  const auto game = startLevel(level, seed);
  AutoPlayer player(*game, AutoPlayer::Style::random, seed);
  player.waitForBoard();
  const auto begin = std::chrono::steady_clock::now();
  for (int played = 0; played < moves; ++played) {
    const auto move = player.outcome() == AutoPlayer::Outcome::open ? player.choose() : std::nullopt;
    if (move) {
      player.play(*move);
    } else {
      restartLevel(*game, ++seed);
      player.waitForBoard();
    }
  }
  const double seconds = std::chrono::duration<double>(std::chrono::steady_clock::now() - begin).count();
  std::printf("moves %.0f /s\n", moves / seconds);
}

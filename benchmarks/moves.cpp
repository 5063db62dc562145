#include <chrono>
#include <cstdio>

#include "../tools/autoplay/AutoPlayer.h"
#include "../tools/autoplay/Tables.h"
#include "Game.h"

// Moves a second of the whole game but for its pictures and sounds, on one core, and what a step of time
// takes meanwhile: levels with all that stands around their board, played from their beginning to their end.
int main() {
  constexpr int moves = 2000;
  for (const int level : {10, 50, 120, 175}) {
    std::uint64_t seed = 1;
    const auto game = startLevel(level, seed);
    AutoPlayer player(*game, AutoPlayer::Style::random, seed);
    player.waitForBoard();
    const long stepsBefore = game->engine.steps();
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
    std::printf("moves_%d %.0f /s\nmoves_%d_step %.2f us\n", level, moves / seconds, level,
                1e6 * seconds / static_cast<double>(game->engine.steps() - stepsBefore));
  }
}

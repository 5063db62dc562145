// A level with a full board in play, as the player sees it: how long its pictures take, and the slowest of
// them. When it is won or lost it begins anew, and the way back to the board doesn't count.
#include <cstdio>
#include <cstdlib>

#include "PlayedGame.h"
#include "Timing.h"

int main(int argc, char** argv) {
  PlayedGame played;
  played.enterLevel(argc > 1 ? std::atoi(argv[1]) : 10);
  played.draw();  // the first one of a level paints its texts behind the shutters
  std::vector<double> steps, pictures;
  std::size_t batches = 0;
  while (pictures.size() < 1800) {
    if (played.hand.levelIsOver()) {
      played.hand.restartLevel();
      played.hand.wait(1);
      played.hand.waitForRest();
    }
    played.move();
    steps.push_back(timeOf([&] { played.game.engine.step(); }));
    pictures.push_back(timeOf([&] { played.draw(); }));
    batches = std::max(batches, played.screen.canvas().batches().size());
  }
  std::printf("play_step %.3f ms\nplay_slowest_step %.2f ms\n", median(steps),
              *std::max_element(steps.begin(), steps.end()));
  const auto late = std::ranges::count_if(pictures, [](double time) { return time > 1000.0 / 60; });
  std::printf("play_late_pictures %.1f %%\n",
              100.0 * static_cast<double>(late) / static_cast<double>(pictures.size()));
  std::printf("play_slowest_picture %.1f ms\nplay_batches %zu batches\nplay %.2f ms\n",
              *std::max_element(pictures.begin(), pictures.end()), batches, median(pictures));
}

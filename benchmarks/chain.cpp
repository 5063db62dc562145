// Five special gems that set each other off, the most that happens on a board at once: how many pictures come
// late.
#include <algorithm>
#include <cstdio>
#include <vector>

#include "PlayedGame.h"
#include "Timing.h"

int main() {
  PlayedGame played;
  played.enterLevel(10);
  std::vector<double> pictures;
  for (int chain = 0; chain < 5; ++chain) {
    played.hand.put({2, 4}, "D");
    played.hand.put({4, 6}, "R+");
    played.hand.put({8, 6}, "B*");
    played.hand.put({1, 6}, "N");
    played.hand.put({4, 1}, "W+");
    played.hand.push({{2, 4}, 'W'});
    for (int steps = 0; steps < 150; ++steps)
      pictures.push_back(timeOf([&] {
        played.game.engine.step();
        played.draw();
      }));
    played.hand.restartLevel();  // it is won by now
    played.hand.wait(1);
    played.hand.waitForRest();
  }
  const auto late = std::ranges::count_if(pictures, [](double time) { return time > 1000.0 / 60; });
  std::printf("chain_late_pictures %.1f %%\nchain_slowest_picture %.1f ms\nchain %.2f ms\n",
              100.0 * static_cast<double>(late) / static_cast<double>(pictures.size()),
              *std::max_element(pictures.begin(), pictures.end()), median(pictures));
}

// A storm over a full board, as the player sees it: how long its pictures take.
#include <algorithm>
#include <cstdio>
#include <vector>

#include "PlayedGame.h"
#include "Timing.h"
#include "surge/Signs.h"

int main() {
  PlayedGame played;
  played.enterLevel(10);
  played.draw();
  signNamed("STORM")->launch(played.game.engine.wiring.events());
  constexpr int pictures = 200;  // until the last cloud has gone
  std::vector<double> times;
  for (int i = 0; i < pictures; ++i)
    times.push_back(timeOf([&] {
      played.game.engine.step();
      played.draw();
    }));
  const auto late = std::ranges::count_if(times, [](double time) { return time > 1000.0 / 60; });
  std::printf("storm_late_pictures %.1f %%\nstorm_slowest_picture %.1f ms\nstorm %.2f ms\n",
              100.0 * static_cast<double>(late) / pictures, *std::max_element(times.begin(), times.end()),
              median(times));
}

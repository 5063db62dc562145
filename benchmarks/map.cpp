// The map while it glides from the harbour to the mountains: what each frame takes, and how many would come
// too late at 60 a second. Then our code alone, for which the software OpenGL is told to draw nothing.
#include <unistd.h>

#include <cstdio>
#include <cstdlib>

#include "PlayedGame.h"
#include "Timing.h"
#include "engine/ui/ScrollContainer.h"
#include "map/LevelSelectMapMediator.h"
#include "map/LevelSelectMapView.h"

int main(int, char** argv) {
  PlayedGame played;
  for (int i = 0; i < 30; ++i) played.draw();  // the game has drawn long before the first pull
  constexpr double onTime = 1000.0 / 60;
  std::vector<double> frames;
  for (int page = 0; page <= 5; ++page) {
    auto& land = *played.game.get<LevelSelectMapMediator>().view()->scrollContainer;
    land.scrollTo({page * 1024.0, 60}, 1);
    while (land.isScrolling())
      frames.push_back(timeOf([&] {
        played.game.engine.step();
        played.draw();
      }));
  }
  const auto late = std::count_if(frames.begin(), frames.end(), [](double time) { return time > onTime; });
  const bool codeOnly = std::getenv("GALLIUM_NOOP") != nullptr;
  if (codeOnly) {
    std::printf("map_code %.3f ms\n", median(frames));
    return 0;
  }
  std::printf("map %.2f ms\nmap_longest %.1f ms\nmap_late %.1f %%\n", median(frames),
              *std::max_element(frames.begin(), frames.end()),
              100.0 * static_cast<double>(late) / static_cast<double>(frames.size()));
  std::fflush(stdout);
  setenv("GALLIUM_NOOP", "1", 1);  // read when the driver is loaded
  execv(argv[0], argv);
  return 1;
}

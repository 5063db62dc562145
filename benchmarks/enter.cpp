// The way from the map into a level, drawn as the player sees it: which pictures come late, and by how much.
#include <cstdio>
#include <cstdlib>

#include <ctime>

#include "PlayedGame.h"
#include "Timing.h"

namespace {
// What this thread works, however busy the machine is.
template <class Work>
double workOf(Work work) {
  const auto now = [] {
    timespec time{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return 1e3 * static_cast<double>(time.tv_sec) + 1e-6 * static_cast<double>(time.tv_nsec);
  };
  const double start = now();
  work();
  return now() - start;
}
}  // namespace

int main(int argc, char** argv) {
  PlayedGame played;
  std::vector<double> steps, pictures;
  const bool tells = argc > 2;  // the moment of each late one, after the touch
  for (int i = 0; i < 60; ++i) played.draw();
  played.hand.beginLevel(argc > 1 ? std::atoi(argv[1]) : 10);
  while (!played.hand.boardRests() && pictures.size() < 1200) {
    steps.push_back(workOf([&] { played.game.engine.step(); }));
    pictures.push_back(workOf([&] { played.draw(); }));
    if (tells && steps.back() + pictures.back() > 6)
      std::printf("  after %.2f s: a step of %.1f ms, a picture of %.1f ms\n",
                  static_cast<double>(pictures.size()) / 60, steps.back(), pictures.back());
  }
  std::printf("enter_slowest_step %.1f ms\nenter_slowest_picture %.1f ms\nenter %.2f ms\n",
              *std::ranges::max_element(steps), *std::ranges::max_element(pictures), median(pictures));
}

// What the game keeps in memory beyond an empty window, and how much more after 50 levels in a row.
#include <unistd.h>

#include <chrono>
#include <cstdio>
#include <fstream>

#include "PlayedGame.h"
#include "engine/motion/Steps.h"

namespace {
double megabytes() {
  long whole = 0, resident = 0;
  std::ifstream("/proc/self/statm") >> whole >> resident;
  return static_cast<double>(resident) * static_cast<double>(sysconf(_SC_PAGESIZE)) / (1024 * 1024);
}

// Most of it is the software OpenGL.
double emptyWindow() {
  Screen screen{PlayedGame::useNoScreen()};
  screen.draw(*make<Stage>());
  glFinish();
  return megabytes();
}

void playLevel(PlayedGame& played, int level) {
  played.enterLevel(level);
  for (int frame = 0; frame < 600; ++frame) {
    played.move();
    played.hand.wait(stepSeconds);
    if (frame % 10 == 0) played.draw();
  }
  played.hand.leaveLevel();
  played.draw();
}
}  // namespace

int main() {
  const double empty = emptyWindow();
  PlayedGame played;
  for (int level = 1; level <= 10; ++level) playLevel(played, level);  // all that is made once is made now
  const double before = megabytes();
  for (int i = 0; i < 50; ++i) playLevel(played, i % 20 + 1);
  const double after = megabytes();
  // A player who looks at the map for a while, as the clock on the wall has it.
  for (const auto begin = std::chrono::steady_clock::now();
       std::chrono::steady_clock::now() - begin < std::chrono::seconds(25);) {
    played.hand.wait(stepSeconds);
    played.draw();
  }
  std::printf("textures_on_map %.0f MiB\n",
              static_cast<double>(played.screen.renderer().textureBytes()) / (1024 * 1024));
  std::printf("memory_growth %.1f MiB\nmemory %.0f MiB\n", after - before, after - empty);
}

// A cold start of the game, without a screen: until the first picture, and until the map is clear to see.
#include <signal.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cstdio>
#include <cstring>
#include <filesystem>
#include <optional>

#include "Timing.h"

namespace {
constexpr double secondsToClear = 1;  // the map comes out of black (FadeToBlack)

namespace fs = std::filesystem;

struct Start {
  double picture, map;  // seconds
};

std::optional<Start> start(const fs::path& program) {
  int pipe[2];
  if (::pipe(pipe) != 0) return {};
  posix_spawn_file_actions_t actions;
  posix_spawn_file_actions_init(&actions);
  posix_spawn_file_actions_adddup2(&actions, pipe[1], 1);
  posix_spawn_file_actions_addclose(&actions, pipe[0]);
  const std::string name = program.string();
  char* const arguments[] = {const_cast<char*>(name.c_str()), const_cast<char*>("--events"), nullptr};
  const auto begin = std::chrono::steady_clock::now();
  pid_t child = 0;
  if (posix_spawn(&child, name.c_str(), &actions, nullptr, arguments, environ) != 0) return {};
  close(pipe[1]);

  Start times{-1, -1};
  FILE* events = fdopen(pipe[0], "r");
  for (char line[200]; times.map < 0 && std::fgets(line, sizeof line, events);) {
    const double now = std::chrono::duration<double>(std::chrono::steady_clock::now() - begin).count();
    if (std::strstr(line, " first picture")) times.picture = now;
    if (std::strstr(line, " showLevelSelectMapView")) times.map = now + secondsToClear;
  }
  kill(child, SIGKILL);
  waitpid(child, nullptr, 0);
  std::fclose(events);
  posix_spawn_file_actions_destroy(&actions);
  if (times.map < 0) return {};
  return times;
}
}  // namespace

int main() {
  const fs::path program = fs::read_symlink("/proc/self/exe").parent_path() / "lumarix";
  const fs::path data = fs::temp_directory_path() / ("lumarix-bench-start-" + std::to_string(getpid()));
  setenv("SDL_VIDEODRIVER", "offscreen", 1);
  setenv("SDL_AUDIODRIVER", "dummy", 1);
  setenv("XDG_DATA_HOME", data.c_str(), 1);  // nobody's real progress
  std::vector<double> pictures, maps;
  for (int round = 0; round < 5; ++round)
    if (const auto times = start(program)) {
      pictures.push_back(times->picture);
      maps.push_back(times->map);
    }
  fs::remove_all(data);
  if (maps.empty()) {
    std::fprintf(stderr, "start: the game didn't reach its map\n");
    return 1;
  }
  std::printf("first_picture %.2f s\nstart %.2f s\n", median(pictures), median(maps));
}

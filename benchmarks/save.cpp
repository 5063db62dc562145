// What one request to save the player's progress costs: the whole record, late in the game, to the disk.

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <filesystem>

#include "engine/Engine.h"
#include "engine/storage/DiskFiles.h"
#include "engine/storage/PrivateFolder.h"
#include "player/GameDataController.h"
#include "player/LocalStorageController.h"
#include "player/Player.h"

constexpr int COUNT = 201;

// Milliseconds, sorted.
std::vector<double> measure(const auto& work) {
  std::vector<double> times;
  for (int i = 0; i < COUNT; i++) {
    const auto start = std::chrono::steady_clock::now();
    work();
    times.push_back(
        std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count());
  }
  std::ranges::sort(times);
  return times;
}

int main() {
  const auto root = std::filesystem::temp_directory_path() / "lumarix-bench-save";
  DiskFiles disk(root);
  PrivateFolder folder(disk);
  Engine engine;
  engine.wiring.provide(folder);
  addPlayer(engine.wiring);
  auto& data = engine.wiring.get<GameDataController>();
  auto& storage = engine.wiring.get<LocalStorageController>();
  engine.wiring.start();
  storage.createNewProfileEntity("Player");
  for (int level = 1; level <= 175; level++)
    data.playerData->levelStats.push_back({level, 3, 250, 48000, 2, 180, 39000});

  const std::vector<double> saves = measure([&] {
    data.playerData->playerGold++;
    data.savePlayerProgress();
  });
  // Most of it is the disk's: what one flushed write of as many bytes takes, without any safety.
  const std::string bytes(40000, 'x');
  const std::vector<double> writes = measure([&] { return disk.writeFlushed("floor", bytes); });
  std::printf("save %.2f ms\n", saves[COUNT / 2]);
  std::printf("save_slowest_of_20 %.2f ms\n", saves[COUNT * 19 / 20]);
  std::printf("save_disk_floor %.2f ms\n", writes[COUNT / 2]);
  std::filesystem::remove_all(root);
}

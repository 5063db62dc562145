#pragma once
#include <unistd.h>

#include <cstdio>
#include <fstream>

#include "GameWorld.h"
#include "board/BoardText.h"
#include "board/GameBoardController.h"
#include "board/GameBoardModel.h"
#include "board/GameStateController.h"
#include "level/MapDataSourceController.h"
#include "map/LevelSelectMapMediator.h"
#include "media/EffectKit.h"
#include "player/GameDataController.h"
#include "words/GameEvent.h"
#include "words/MenuStateEvent.h"

// Puts other levels into the game, each a text of `lvl` elements: the first file's and the second's.
inline void useLevels(GameWorld& world, const std::string& first, const std::string& second = "") {
  static int count = 0;  // all worlds share what they have loaded, by its name
  std::vector<std::string> names;
  for (const std::string* levels : {&first, &second}) {
    names.push_back("levels_" + std::to_string(getpid()) + "_" + std::to_string(++count));
    const std::string path = testing::TempDir() + names.back() + ".xml";
    std::ofstream(path) << "<map><levels>" << *levels << "</levels></map>";
    world.game().assets.enqueue(path);
    world.game().assets.load();
    world.game().assets.finishLoading();
    std::remove(path.c_str());
  }
  world.get<MapDataSourceController>().mapFiles = names;
}

// The whole game on its way into a level: one of its own, or the first of `levels`.
struct LevelWorld : GameWorld {
  explicit LevelWorld(int level = 1, const std::string& levels = "") {
    if (!levels.empty()) {
      hand().waitForMap();  // by then the game has loaded its own
      useLevels(*this, levels);
    }
    get<EffectKit>().watched = false;  // sparks come and go as they like
    player().playerHighestLevel = level;
    hand().beginLevel(level);
  }

  PlayerDataVO& player() { return *get<GameDataController>().playerData; }
  GameBoardModel& board() { return get<GameBoardModel>(); }
  std::string text() { return BoardText::write(board().cells()); }

  [[nodiscard]] bool boardIsOpen() {
    return advanceUntil([&] { return get<GameStateController>().takesPushes(); });
  }
  void restart() { hand().restartLevel(); }
};

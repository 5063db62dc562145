#pragma once
#include "GameWorld.h"
#include "Shell.h"
#include "level/MapDataSourceController.h"
#include "map/LevelSelectMapMediator.h"
#include "map/LevelSelectMapView.h"
#include "map/Map.h"
#include "media/TextureAtlasMobileController.h"
#include "play/LevelRun.h"
#include "player/GameDataController.h"
#include "player/Player.h"
#include "shell/DisplayRoot.h"
#include "shell/Hub.h"
#include "themes/LumarixTheme.h"
#include "words/ApplicationStateEvent.h"
#include "words/GameEvent.h"
#include "words/MenuStateEvent.h"

// The shell with a map and a player, and small stand-ins for whoever answers it in a level. It begins on the
// map.
class ShellWorld : public GameWorld {
 public:
  ShellWorld() : ShellWorld(std::map<std::string, std::string>()) {}
  explicit ShellWorld(std::map<std::string, std::string> files) : GameWorld(std::move(files), addParts) {
    EXPECT_TRUE(advanceUntil([&] { return map() != nullptr; }, 10));
    advance(1.1);  // the black has cleared
  }

  LevelSelectMapView* map() { return get<LevelSelectMapMediator>().view().get(); }
  GameBackGroundMediator& hub() { return get<GameBackGroundMediator>(); }
  PlayerDataVO& record() { return *get<GameDataController>().playerData; }
  TextureAtlasMobileController& loader() { return get<TextureAtlasMobileController>(); }

  // Chooses a level on the map, begins it, and waits until the gates have opened on it.
  void enterLevel(int level = 1) {
    get<LevelSelectMapMediator>().chooseLevel(level);
    send(MenuStateEvent::GOAL_CLOSE);
    EXPECT_TRUE(advanceUntil([&] { return hub().levelIsShown(); }, 10));
    EXPECT_TRUE(shuttersOpened());
  }
  bool shuttersOpened() {
    const int before = count("viewstate/openShuttersComplete");
    return advanceUntil([&] { return count("viewstate/openShuttersComplete") > before; }, 10);
  }

  struct GameView : View {};

 private:
  struct ReadLevel : Command<> {
    TextureAtlasMobileController* loader = nullptr;
    void wire(Wiring& wiring) override { wiring.inject(loader); }
    void execute() override { loader->queLevelAssets(); }
  };
  static void addParts(Container& wiring) {
    addPlayer(wiring);
    wiring.bean<LevelRun>();
    wiring.bean<MapDataSourceController>();
    addShell(wiring);
    addMap(wiring);
    wiring.bean<LumarixTheme>();
    wiring.command<ReadLevel>(GameEvent::INITIALIZE_LEVEL_DATA);
    for (int layer = 0; layer < GameViews::layers; ++layer)
      wiring.get<GameViews>().set<GameView>(static_cast<GameViews::Layer>(layer));
  }
};

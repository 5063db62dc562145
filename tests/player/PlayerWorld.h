#pragma once
#include <algorithm>
#include <string>
#include <vector>

#include "engine/Engine.h"
#include "engine/storage/MemoryFiles.h"
#include "engine/storage/PrivateFolder.h"
#include "player/GameDataController.h"
#include "player/GlobalPrefsModel.h"
#include "player/InPlayTimeController.h"
#include "player/LocalStorageController.h"
#include "player/Player.h"
#include "player/PlayerProfileDataModel.h"
#include "player/RankController.h"
#include "words/GameEvent.h"
#include "words/PlayerDataEvent.h"
#include "words/SystemEvent.h"

// The beans that keep a player's progress, started on the given files. Making another world on the same files
// is a restart of the game.
class PlayerWorld {
 public:
  explicit PlayerWorld(FileCalls& files) : folder(files) {
    engine.wiring.events().watch([this](const Event& event) { events.emplace_back(event.name); });
    engine.wiring.start();
  }

  std::vector<std::string> events;  // their names, in the order sent
  PrivateFolder folder;
  Engine engine;
  Container& wiring = addBeans();
  RankController& ranks = wiring.get<RankController>();
  GlobalPrefsModel& preferences = wiring.get<GlobalPrefsModel>();
  GameDataController& data = wiring.get<GameDataController>();
  LocalStorageController& storage = wiring.get<LocalStorageController>();
  PlayerProfileDataModel& card = wiring.get<PlayerProfileDataModel>();
  InPlayTimeController& time = wiring.get<InPlayTimeController>();

  PlayerDataVO& record() { return *data.playerData; }

  template <class Data>
  void send(const EventType<Data>& type, const std::type_identity_t<Data>& data) {
    engine.wiring.events().send(type, data);
  }
  void send(const EventType<>& type) { engine.wiring.events().send(type); }

  // Loads the profiles.
  PlayerWorld& startup() {
    send(SystemEvent::STARTUP_PLAYER_DATA);
    return *this;
  }

  // As the player does it: name, then OK.
  void createPlayer(const std::string& name) {
    send(PlayerDataEvent::CREATE_NEW_PLAYER_PROFILE_REQUEST, name);
    send(PlayerDataEvent::PROFILE_SELECTED, storage.profileEntitiesList().back());
  }

  long count(const std::string& event) const { return std::ranges::count(events, event); }

 private:
  Container& addBeans() {
    engine.wiring.provide(folder);
    addPlayer(engine.wiring);
    return engine.wiring;
  }
};

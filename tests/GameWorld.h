#pragma once
#include <gtest/gtest.h>

#include <algorithm>
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "Game.h"
#include "engine/display/Image.h"
#include "engine/motion/Steps.h"
#include "engine/sound/SoundRecorder.h"
#include "engine/storage/MemoryFiles.h"
#include "hand/Hand.h"
#include "player/GameDataController.h"
#include "player/LocalStorageController.h"
#include "words/PlayerDataEvent.h"

// The whole game without window, sound device or disk, at the moment after its start. Time passes only in
// `advance`, and chance is the same each time. When it ends, no display node may be left.
//
//   GameWorld world;
//   world.advance(0.5);
//   world.tap(512, 384);
//   EXPECT_EQ(world.count("levelStartUp"), 1);
class GameWorld {
 public:
  // `files` are what an earlier run has saved; without any there is a new player. `parts` is what the world
  // consists of, `device` and `services` what is around it.
  explicit GameWorld(std::map<std::string, std::string> files = {},
                     std::function<void(Container&)> parts = addEverything, Device device = {},
                     ServiceConfiguration services = {}) {
    auto disk = std::make_unique<MemoryFiles>();
    const bool isNew = files.empty();
    disk->files = std::move(files);
    this->disk = disk.get();
    Game::Options options;
    options.assets.pixels = false;
    options.files = std::move(disk);
    auto sound = std::make_unique<SoundRecorder>();
    this->sound = sound.get();
    options.sound = std::move(sound);
    options.seed = 1;
    options.parts = std::move(parts);
    options.device = std::move(device);
    options.services = std::move(services);
    game_ = std::make_unique<Game>(std::move(options));
    hand_ = std::make_unique<Hand>(*game_);
    if (isNew) {
      auto& storage = get<LocalStorageController>();
      storage.createNewProfileEntity("Robin");
      send(PlayerDataEvent::PROFILE_SELECTED, storage.currentProfileEntity());
      auto& player = get<GameDataController>();
      PlayerDataVO& record = *player.playerData;  // the mentor waits to be asked
      record.messagingSystemActive = false;
      record.messagingTidesOfTime = record.firstNightMsgDisplayed = record.secondDayMsgDisplayed = true;
      player.savePlayerProgress();
    }
    game_->engine.wiring.events().watch([this](const Event& event) { events.push_back(describe(event)); });
  }
  ~GameWorld() {
    game_.reset();
    EXPECT_EQ(DisplayObject::alive(), nodesBefore_) << "display nodes are left over";
  }

  Game& game() { return *game_; }
  Engine& engine() { return game_->engine; }
  Stage& stage() { return *game_->engine.stage; }
  template <class B>
  B& get() {
    return game_->get<B>();
  }

  Hand& hand() { return *hand_; }
  void advance(double seconds) { hand_->wait(seconds); }
  // False when it hasn't come to pass after `atMost` seconds.
  [[nodiscard]] bool advanceUntil(const std::function<bool()>& done, double atMost = 60) {
    return hand_->waitUntil(done, atMost);
  }
  void tap(double x, double y) { hand_->tap({x, y}); }

  // Taps the topmost button, or whatever else, that shows this text or picture.
  void press(const std::string& text) {
    DisplayObject* found = find(text);
    ASSERT_TRUE(found) << "nothing shows \"" << text << '"';
    hand_->tap(Hand::middleOf(*found));
  }
  bool sees(const std::string& text) { return find(text) != nullptr; }
  DisplayObject* find(const std::string& text) { return hand_->find(text); }

  template <class Data>
  void send(const EventType<Data>& type, const std::type_identity_t<Data>& data) {
    engine().wiring.events().send(type, data);
  }
  void send(const EventType<>& type) { engine().wiring.events().send(type); }

  // Every event of the shared dispatcher so far, with its data when that is a text or a number:
  // "levelStartUp", "playSoundFx FX_GateOpen". Clear it at will.
  std::vector<std::string> events;
  int count(const std::string& event) const {
    return static_cast<int>(std::count(events.begin(), events.end(), event));
  }
  // Those of the given ones that were sent, in their order: the others only blur a comparison.
  std::vector<std::string> only(const std::vector<std::string>& wanted) const {
    std::vector<std::string> found;
    for (const std::string& event : events)
      if (std::any_of(wanted.begin(), wanted.end(), [&](const std::string& name) {
            return event == name || event.starts_with(name + " ");
          }))
        found.push_back(event);
    return found;
  }

  MemoryFiles* disk = nullptr;  // what was saved
  SoundRecorder* sound = nullptr;

  static std::string describe(const Event& event) {
    std::string text(event.name);
    if (auto* data = event.as<std::string>()) text.append(" ").append(*data);
    if (auto* data = event.as<int>()) text.append(" ").append(std::to_string(*data));
    if (auto* data = event.as<bool>()) text += *data ? " true" : " false";
    if (auto* data = event.as<double>()) {
      char number[32];
      std::snprintf(number, sizeof number, " %g", *data);
      text += number;
    }
    return text;
  }

 private:
  int nodesBefore_ = DisplayObject::alive();
  std::unique_ptr<Game> game_;
  std::unique_ptr<Hand> hand_;
};

#pragma once
#include "engine/wiring/Container.h"
#include "engine/wiring/Event.h"

class GameBackGroundMediator;
class GameDataController;
class LocalStorageController;
struct Clocks;

// Puts the map and its menu bar on the screen.
class ShowLevelSelectMapCommand : public Command<> {
 public:
  void execute() override;
};

// Chooses what greets the player on the map, if anything: the daily quests at the start, or a story message
// that is due, each only once in a player's life.
class CheckForMessageLevelSelectMapCommand : public Command<> {
 public:
  void wire(Wiring& wiring) override;
  void execute() override;

 private:
  Clocks* clocks_ = nullptr;
  GameBackGroundMediator* hub_ = nullptr;
  GameDataController* player_ = nullptr;
  LocalStorageController* storage_ = nullptr;

  void tell(const EventType<>& message);
};

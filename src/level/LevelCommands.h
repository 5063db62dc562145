#pragma once
#include <pugixml.hpp>

#include "engine/wiring/Container.h"

class GameBoardMediator;
class GameBoardModel;
class GameDataController;
class LevelModeController;
class LevelRun;
class MapDataSourceController;
class PlayerReports;
class TextureAtlasMobileController;

// Reads the level that the player has chosen, and asks for its pictures.
class InitializeLevelDataCommand : public Command<> {
 public:
  void wire(Wiring& wiring) override;
  void execute() override;

 private:
  GameBoardModel* model_ = nullptr;
  GameDataController* player_ = nullptr;
  MapDataSourceController* levels_ = nullptr;
  TextureAtlasMobileController* atlases_ = nullptr;

  void sendLevelEvents(pugi::xml_node events);
};

// Builds a level on the screen that is there, step by step.
class LevelStartUpCommand : public Command<> {
 public:
  void wire(Wiring& wiring) override;
  void execute() override;

 protected:
  GameDataController* player_ = nullptr;
  LevelModeController* levelMode_ = nullptr;
  PlayerReports* reports_ = nullptr;

  void startUp();
};

// Reads the level again and builds it anew; its pictures and views are there already.
class LevelRestartCommand : public LevelStartUpCommand {
 public:
  void wire(Wiring& wiring) override;
  void execute() override;

 private:
  GameBoardModel* model_ = nullptr;
  MapDataSourceController* levels_ = nullptr;
};

// Empties the board and ends all that still runs for it.
class LevelTearDownCommand : public Command<> {
 public:
  void wire(Wiring& wiring) override;
  void execute() override;

 private:
  GameBoardMediator* board_ = nullptr;
  GameBoardModel* model_ = nullptr;
  LevelRun* run_ = nullptr;
};

// The time of a level is up: it is lost.
class LevelTimeExpiredCommand : public Command<> {
 public:
  void wire(Wiring& wiring) override;
  void execute() override;

 private:
  GameDataController* player_ = nullptr;
};

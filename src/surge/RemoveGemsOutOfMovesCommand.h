#pragma once
#include "engine/wiring/Container.h"

struct Clocks;
class GameBoardMediator;
class GameBoardModel;
class GameDataController;
class LevelRun;
class MapDataSourceController;
class Random;

// No move is left: the free pieces pour into the surge pool, row after row from the bottom. Their cells stand
// in GameBoardModel::gemLocations until new pieces fill them.
class RemoveGemsOutOfMovesCommand : public Command<> {
 public:
  void wire(Wiring& wiring) override;
  void execute() override;

 private:
  Clocks* clocks_ = nullptr;
  GameBoardMediator* board_ = nullptr;
  GameBoardModel* model_ = nullptr;
  GameDataController* player_ = nullptr;
  LevelRun* run_ = nullptr;
  MapDataSourceController* levels_ = nullptr;
  Random* random_ = nullptr;
};

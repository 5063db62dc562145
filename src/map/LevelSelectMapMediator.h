#pragma once
#include <memory>

#include "engine/wiring/Container.h"

class GameDataController;
class LevelSelectMapView;
class LocalStorageController;
class MapDataSourceController;

// Drives the screen on which the player chooses a level.
class LevelSelectMapMediator : public Bean {
 public:
  void wire(Wiring& wiring) override;

  std::shared_ptr<LevelSelectMapView> view() const { return view_; }  // null while no map is shown

 private:
  MapDataSourceController* levels_ = nullptr;
  GameDataController* player_ = nullptr;
  LocalStorageController* storage_ = nullptr;
  std::shared_ptr<LevelSelectMapView> view_;

  void viewAdded(LevelSelectMapView& view);
  void viewRemoved(LevelSelectMapView&) { view_ = nullptr; }
  void chooseLevel(int level);
};

#pragma once
#include "engine/wiring/Container.h"

struct Clocks;
class Assets;
class LoadingMediator;
class LocalStorageController;
class MapDataSourceController;
class TextureAtlasMobileController;
class TidesOfTime;

// Loads what the game keeps for its whole run, and the map. First the tables, so that the player's data can
// be read with the levels; then the pictures of the time of day in which the player left, while the bar
// fills.
class GlimraAssetsInitMobileCommand : public Command<> {
 public:
  void wire(Wiring& wiring) override;
  void execute() override;

 private:
  Assets* assets_ = nullptr;
  Clocks* clocks_ = nullptr;
  LoadingMediator* loading_ = nullptr;
  TextureAtlasMobileController* atlases_ = nullptr;
  LocalStorageController* storage_ = nullptr;
  TidesOfTime* tides_ = nullptr;
};

// Says under which names the first part of the boot has loaded its tables.
class AssetsLoadedResourceSetupCommand : public Command<> {
 public:
  void wire(Wiring& wiring) override;
  void execute() override;

 private:
  MapDataSourceController* levels_ = nullptr;
};

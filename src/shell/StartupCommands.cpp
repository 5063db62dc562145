#include "shell/StartupCommands.h"

#include "engine/assets/Assets.h"
#include "engine/motion/Clocks.h"
#include "level/MapDataSourceController.h"
#include "media/TextureAtlasMobileController.h"
#include "player/LocalStorageController.h"
#include "player/TidesOfTime.h"
#include "shell/LoadingMediator.h"
#include "shell/LoadingView.h"
#include "ui/ProgressBar.h"
#include "words/SystemEvent.h"

namespace {
// Outlives the command: what it leaves with the loader and the clock has a copy of it.
struct BootLoading {
  Dispatcher& events;
  Assets& assets;
  Clocks& clocks;
  LoadingMediator& loading;
  TextureAtlasMobileController& loader;
  LocalStorageController& storage;
  TidesOfTime& tides;

  void loadTables() const {
    assets.enqueue("levelSelectMap.json");
    assets.enqueue("cutScene.json");
    assets.enqueue("mapData");
    assets.enqueue("chargebutton");
    loader.loadQueue([*this] {
      events.send(SystemEvent::SETUP_ASSET_RESOURCES);
      loadPlayers();
    });
  }

  // As long as nobody knows who has played here, a new player would take their place.
  void loadPlayers() const {
    events.send(SystemEvent::STARTUP_PLAYER_DATA);
    if (storage.isOutOfReach())
      clocks.global.delay(1, [*this] { loadPlayers(); });
    else
      clocks.global.delay(0.1, [*this] { loadPictures(); });
  }

  void loadPictures() const {
    assets.enqueue("tips.xml", "tipsData");
    tides.turnWhenDue();
    loader.queLevelSelectMapAssets();
    loader.queBootAssets();
    assets.load([*this](double ratio) {
      if (ProgressBar* bar = progressBar()) bar->setRatio(ratio);
      if (ratio < 1) return;
      events.send(SystemEvent::GLIMRA_ASSETMANAGER_LOAD_COMPLETE);
      clocks.global.delay(0.15, [*this] { finish(); });
    });
  }

  ProgressBar* progressBar() const { return loading.view() ? loading.view()->progressBar : nullptr; }

  void finish() const {
    if (ProgressBar* bar = progressBar()) {
      loading.view()->progressBar = nullptr;
      bar->dispose();
    }
    loading.fadeToBlack();
  }
};
}  // namespace

void GlimraAssetsInitMobileCommand::wire(Wiring& wiring) {
  wiring.inject(assets_);
  wiring.inject(clocks_);
  wiring.inject(loading_);
  wiring.inject(atlases_);
  wiring.inject(storage_);
  wiring.inject(tides_);
}

void GlimraAssetsInitMobileCommand::execute() {
  BootLoading{events(), *assets_, *clocks_, *loading_, *atlases_, *storage_, *tides_}.loadTables();
}

void AssetsLoadedResourceSetupCommand::wire(Wiring& wiring) {
  wiring.inject(levels_);
}

void AssetsLoadedResourceSetupCommand::execute() {
  levels_->mapFiles = {"lmrx_1-100", "lmrx_101-200"};
}

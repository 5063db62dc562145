#include "shell/StartupCommands.h"

#include <memory>

#include "engine/assets/Assets.h"
#include "engine/motion/Clocks.h"
#include "frontend/LoadingMediator.h"
#include "frontend/LoadingView.h"
#include "level/MapDataSourceController.h"
#include "media/TextureAtlasMobileController.h"
#include "shell/SystemEvent.h"
#include "ui/ProgressBar.h"

namespace {
// Outlives the command: what it left with the loader and the clock shares it.
struct BootLoading : std::enable_shared_from_this<BootLoading> {
  Dispatcher& events;
  Assets& assets;
  Clocks& clocks;
  LoadingMediator& loading;
  TextureAtlasMobileController& loader;

  BootLoading(Dispatcher& e, Assets& a, Clocks& c, LoadingMediator& m, TextureAtlasMobileController& l)
      : events(e), assets(a), clocks(c), loading(m), loader(l) {}

  void loadTables() {
    assets.enqueue("mapData");
    assets.enqueue("chargebutton");
    loader.loadQueue([self = shared_from_this()] {
      self->events.send(SystemEvent::SETUP_ASSET_RESOURCES);
      self->events.send(SystemEvent::STARTUP_PLAYER_DATA);
      self->clocks.global.delay(0.1, [self] { self->loadPictures(); });
    });
  }

  void loadPictures() {
    assets.enqueue("tips.xml", "tipsData");
    loader.queLevelSelectMapAssets();
    loader.queBootAssets();
    assets.load([self = shared_from_this()](double ratio) {
      if (ProgressBar* bar = self->progressBar()) bar->setRatio(ratio);
      if (ratio < 1) return;
      self->events.send(SystemEvent::GLIMRA_ASSETMANAGER_LOAD_COMPLETE);
      self->clocks.global.delay(0.15, [self] { self->finish(); });
    });
  }

  ProgressBar* progressBar() const { return loading.view() ? loading.view()->progressBar : nullptr; }

  void finish() {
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
  wiring.inject(loader_);
}

void GlimraAssetsInitMobileCommand::execute() {
  std::make_shared<BootLoading>(events(), *assets_, *clocks_, *loading_, *loader_)->loadTables();
}

void AssetsLoadedResourceSetupCommand::wire(Wiring& wiring) {
  wiring.inject(levels_);
}

void AssetsLoadedResourceSetupCommand::execute() {
  levels_->mapFiles = {"lmrx_1-100", "lmrx_101-200"};
}

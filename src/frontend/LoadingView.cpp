#include "frontend/LoadingView.h"

#include "engine/assets/Assets.h"
#include "engine/display/Image.h"
#include "engine/motion/Clocks.h"
#include "engine/motion/Tween.h"
#include "engine/wiring/Container.h"
#include "ui/ProgressBar.h"
#include "words/Constants.h"
#include "words/GameEvent.h"

namespace {
constexpr const char* pictures[] = {"textures/1default1x", "textures/1loadingCover1x",
                                    "textures/1loadingBarBg1x", "textures/1loadingBarFill1x",
                                    "textures/1loadingBarFrame1x"};
}

void LoadingView::loadPictures(Assets& assets) {
  for (const char* path : pictures) assets.enqueue(path);
  assets.load();
  assets.finishLoading();
}

void LoadingView::wire(Wiring& wiring) {
  wiring.inject(assets_);
  wiring.inject(clocks_);
}

void LoadingView::postConstruct() {
  touchable = false;
  auto& garden = add<Image>(assets_->picture("default1x"));
  garden.blend = Blend::none;
  garden.centerPivot();
  tween(clocks_->global, garden, 4, Ease::quadInOut)->scaleTo(1.04).repeat(0, true);

  auto& title = add<Image>(assets_->picture("loadingCover1x"));
  title.moveTo((Constants::stageWidth - title.width()) / 2, -title.height());
  tween(clocks_->global, title, 1, Ease::cubicOut)->delay(2).to(Property::y, 0);

  progressBar = &add<ProgressBar>(*assets_);
  progressBar->moveTo(327, 710);
}

void LoadingView::preDestroy() {
  bubble(GameEvent::APP_INIT_COMPLETE);
  for (const char* path : pictures) assets_->release(path);
}

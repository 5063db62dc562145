#include "shell/TransitionGameAnimationView.h"

#include "engine/assets/Assets.h"
#include "engine/wiring/Container.h"

void TransitionGameAnimationView::wire(Wiring& wiring) {
  wiring.inject(assets_);
}

void TransitionGameAnimationView::postConstruct() {
  touchable = false;
  leftGate = &add<Image>(assets_->picture("LoadingGateLeft"));
  leftGate->moveTo(-512, 0);
  rightGate = &add<Image>(assets_->picture("LoadingGateRight"));
  rightGate->moveTo(1024, 0);
  rightBars = &add<DisplayContainer>();
  leftBars = &add<DisplayContainer>();
  for (auto* bars : {rightBars, leftBars}) bars->moveTo(330, 256);
}

Image& TransitionGameAnimationView::addGoldBar(int index) {
  auto& bar = (index < 6 ? rightBars : leftBars)->add<Image>(assets_->picture("SP/GoldBar_0000"));
  const Rectangle size = bar.localBounds();
  bar.setPivot(size.width / 2, size.height / 2);
  bar.setScale(1.45);
  bar.moveTo(bar.width() / 2, bar.height() / 2);
  bar.rotation = index * 30;
  return bar;
}

#include "shell/TransitionGameAnimationView.h"

#include "engine/assets/Assets.h"
#include "engine/display/Quad.h"
#include "engine/ui/SlicedImage.h"
#include "engine/wiring/Container.h"
#include "shell/LoadingTipsModel.h"
#include "themes/LumarixTheme.h"
#include "words/Constants.h"

void TransitionGameAnimationView::wire(Wiring& wiring) {
  wiring.inject(assets_);
  wiring.inject(theme_);
}

void TransitionGameAnimationView::postConstruct() {
  curtain = &add<Quad>(Constants::stageWidth, Constants::stageHeight);
  curtain->opacity = 0;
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

Image& TransitionGameAnimationView::addDust(Point place) {
  auto& dust = add<Image>(assets_->picture("ParticleChimneySmoke"));
  dust.tint = Color::of(0xe8d4c0);
  dust.centerPivot();
  dust.setScale(0.5);
  dust.moveTo(place.x, place.y);
  return dust;
}

void TransitionGameAnimationView::setUpNextTip(const LoadingTip& loadingTip) {
  tip = &add<DisplayContainer>();
  tip->moveTo(202, 640);
  tip->add<SlicedImage>(assets_->picture("MenuAE/Overlay_CRTip_0000"), 5, 5).resize(620, 110);
  theme_->label(*tip, Style::LABEL_MESSAGING_TITLE_NIGHT, loadingTip.title, {0, -19, 620, 45});
  theme_->label(*tip, Style::LABEL_MESSAGING_DESC, loadingTip.desc, {0, 25, 620, 80});
}

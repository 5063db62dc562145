#include "ui/ProgressBar.h"

#include <algorithm>

#include "engine/assets/Assets.h"
#include "engine/display/Image.h"

ProgressBar::ProgressBar(const Assets& assets) {
  add<Image>(assets.picture("loadingBarBg1x")).moveTo(10, 6);
  fill_ = &add<Image>(assets.picture("loadingBarFill1x"));
  fill_->moveTo(10, 6);
  fill_->scaleX = 0;
  add<Image>(assets.picture("loadingBarFrame1x"));
}

double ProgressBar::ratio() const {
  return fill_->scaleX;
}

void ProgressBar::setRatio(double ratio) {
  fill_->scaleX = std::clamp(ratio, 0.0, 1.0);
}

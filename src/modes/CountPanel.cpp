#include "modes/CountPanel.h"

#include <utility>

#include "engine/display/Image.h"
#include "engine/motion/Clocks.h"
#include "engine/motion/Tween.h"
#include "media/EffectKit.h"
#include "media/StarBurst.h"
#include "themes/LumarixTheme.h"
#include "words/GlimraUtils.h"

namespace {
constexpr double iconSize = 0.75, iconBeats = 0.9;
}

void CountPanel::wire(Wiring& wiring) {
  wiring.inject(effects_);
  wiring.inject(clocks_);
  wiring.inject(theme_);
}

void CountPanel::postConstruct() {
  touchable = false;
  theme_->image(*this, picture_);
  if (!icon_.empty()) {
    beating_ = &theme_->image(*this, icon_);
    beating_->setPivot(beating_->width() / 2, beating_->height() / 2);
    beating_->moveTo(60, 205);
    beating_->setScale(iconSize);
  }
  amount_ = &theme_->number(*this, Style::FNT_BS_F_WHT_G_GRN_32, "0", {56, 186, 100, 50});
  goalText_ = &theme_->number(*this, Style::FNT_BS_F_WHT_G_GRN_32, "", {148, 186, 100, 50});
  update();
  on(DisplayEvent::STEP, this, &CountPanel::update);
}

void CountPanel::update() {
  if (const int now = goal(); now != shownGoal_) {
    shownGoal_ = now;
    goalText_->setText(GlimraUtils::commafyNumberToString(now));
  }
  const int now = done();
  if (now == shownDone_) return;
  if (now > std::exchange(shownDone_, now)) beat();
  amount_->setText(GlimraUtils::commafyNumberToString(now));
  if (now >= shownGoal_ && shownGoal_ > 0) shine();
}

// The goal is reached: the eye shall find out before the board is cleared up.
void CountPanel::shine() {
  if (!effects_->board()) return;
  StarBurst::add(*effects_, *this, {150, 210}, StarBurst::GoldEarnedParticleBurst, StarBurst::YELLOW);
}

void CountPanel::beat() {
  if (!beating_ || beating_->scaleX != iconSize) return;
  tween(clocks_->game, *beating_, 0.2)->scaleTo(iconBeats);
  tween(clocks_->game, *beating_, 0.1)->delay(0.2).scaleTo(iconSize);
}

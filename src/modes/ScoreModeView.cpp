#include "modes/ScoreModeView.h"

#include <algorithm>
#include <cmath>

#include "modes/ScoreModeController.h"
#include "themes/LumarixTheme.h"

void ScoreModeView::wire(Wiring& wiring) {
  wiring.inject(theme_);
  wiring.inject(mode_);
}

void ScoreModeView::postConstruct() {
  touchable = false;
  theme_->image(*this, "HUD_PlayModes/Score_0000");
  gold_ = &theme_->image(*this, "HUD_PlayModes/ScoreCrown_0000");
  theme_->number(*this, Style::FNT_BS_F_WHT_G_GRN_40, mode_->scoreGoalString, {0, 188, 260, 50});
  rise();
  on(DisplayEvent::STEP, this, &ScoreModeView::rise);
}

void ScoreModeView::rise() {
  constexpr double pace = 0.08, foot = 180, head = 58;  // of the crown
  const double reached =
      mode_->scoreGoal > 0 ? std::clamp(1.0 * mode_->currentScore / mode_->scoreGoal, 0.0, 1.0) : 0;
  risen_ += (reached - risen_) * pace;
  const double level = std::round(2 * (foot + (head - foot) * risen_)) / 2;
  gold_->clip = Rectangle{0, level, gold_->localBounds().width, foot + 20 - level};
}

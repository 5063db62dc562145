#include "modes/ScoreModeView.h"

#include "modes/ScoreModeController.h"
#include "themes/LumarixTheme.h"

void ScoreModeView::wire(Wiring& wiring) {
  wiring.inject(theme_);
  wiring.inject(mode_);
}

void ScoreModeView::postConstruct() {
  touchable = false;
  theme_->image(*this, "HUD_PlayModes/Score_0000");
  theme_->number(*this, Style::FNT_BS_F_WHT_G_GRN_40, mode_->scoreGoalString, {0, 188, 260, 50});
}

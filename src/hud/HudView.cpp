#include "hud/HudView.h"

#include "themes/LumarixTheme.h"

void HudView::wire(Wiring& wiring) {
  wiring.inject(theme_);
}

void HudView::postConstruct() {
  constexpr TextStyle left = Style::aligned(Style::FNT_BS_F_WHT_G_GRN_20, Align::left);
  lblScoreGlobal = &theme_->number(*this, left, "SCORE TOTAL", {84, -3, 220, 50});
  lblRank = &theme_->number(*this, Style::FNT_MEDAL, "0", {-20, 9, 160, 25});
  lblLevel = &theme_->number(*this, Style::FNT_MEDAL, "0", {62, 66, 60, 25});
  lblMen = &theme_->number(*this, Style::FNT_HEART_LIVES, "0", {136, 62, 60, 30});
  lblGold = &theme_->number(*this, left, "0", {104, 127, 150, 25});
  lblScore = &theme_->number(*this, left, "0", {104, 155, 160, 25});
  for (BitmapText* earned : {lblGold, lblScore}) {  // they swell from their left end
    earned->setPivot(0, 12.5);
    earned->y += 12.5;
  }
  lblMen->setPivot(30, 15);
  lblMen->moveTo(lblMen->x + 30, lblMen->y + 15);
  btnLevelGoal = &theme_->button(*this, Style::BUTTON_LEVEL_GOAL, {199, 35});
  btnMenu = &theme_->button(*this, Style::BUTTON_OPEN_MENU, {2, 686});
  btnShop = &theme_->button(*this, Style::BUTTON_SHOP, {232, 686});
}

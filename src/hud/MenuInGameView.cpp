#include "hud/MenuInGameView.h"

#include "engine/motion/Clocks.h"
#include "engine/motion/Tween.h"
#include "media/SoundEvent.h"
#include "shell/GameEvent.h"
#include "shell/ViewStateEvent.h"
#include "themes/LumarixTheme.h"

namespace {
constexpr double restingY = 52, hiddenY = -800;
}

void MenuInGameView::wire(Wiring& wiring) {
  wiring.inject(clocks_);
  wiring.inject(theme_);
}

void MenuInGameView::postConstruct() {
  theme_->image(*this, "MenusSlim/InGame_0000");
  theme_->image(*this, "MenusSlim/Bezel_0000");
  theme_->image(*this, "MenusSlim/DecorDiamond_0000");
  theme_->label(*this, Style::PANEL_TITLE, "Paused", {102, 8, 250, 44});
  addButton("RESTART", 190, &MenuInGameView::restart);
  addButton("EXIT LEVEL", 280, &MenuInGameView::exitLevel);
  addButton("RESUME", 430, &MenuInGameView::resume);
  theme_->button(*this, Style::BUTTON_CLOSE, {408, -4})
      .on(ControlEvent::TRIGGERED, this, &MenuInGameView::resume);

  moveTo(285, hiddenY);
  touchable = false;
  tween(clocks_->global, *this, 0.5, Ease::backOut)->to(Property::y, restingY).onComplete([this] {
    touchable = true;
  });
}

void MenuInGameView::addButton(const std::string& text, double y, void (MenuInGameView::*pressed)()) {
  constexpr double width = 250;
  theme_->button(*this, Style::BUTTON_HC_BLUE, text, {(454 - width) / 2, y, width})
      .on(ControlEvent::TRIGGERED, this, pressed);
}

// The confirmation takes the menu's place, and play stays paused.
void MenuInGameView::restart() {
  bubble(SoundEvent::PLAY_SOUND_FX, SoundEvent::FX_MENU_BUTTON_PRESS);
  bubble(ViewStateEvent::CONFIRM_RESTART);
}

void MenuInGameView::exitLevel() {
  bubble(SoundEvent::PLAY_SOUND_FX, SoundEvent::FX_MENU_BUTTON_PRESS);
  bubble(ViewStateEvent::EXIT_LEVEL_CONFIRM);
}

void MenuInGameView::resume() {
  bubble(SoundEvent::PLAY_SOUND_FX, SoundEvent::FX_MENU_BUTTON_PRESS);
  touchable = false;
  bubble(ViewStateEvent::FADE_BLACK_BACKGROUND);
  tween(clocks_->global, *this, 0.5, Ease::backIn)->to(Property::y, hiddenY).onComplete([this] {
    bubble(GameEvent::CLOSE_IN_GAME_MENU, false);
  });
}

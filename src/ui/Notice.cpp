#include "ui/Notice.h"

#include "themes/LumarixTheme.h"
#include "words/SoundEvent.h"

Notice::Notice(LumarixTheme& theme, const std::string& text, std::function<void()> read) {
  theme.image(*this, "MessagingPanels/Panel_0000").touchable = true;
  theme.label(*this, Style::LABEL_NOTICE, text, {60, 55, width - 120, 165});
  theme.button(*this, Style::BUTTON_HC_BLUE, "OKAY", {(width - 200) / 2, 232, 200})
      .on(ControlEvent::TRIGGERED, this, [this, read = std::move(read)] {
        const auto alive = shared_from_this();
        const auto then = read;  // outlives the button
        bubble(SoundEvent::PLAY_SOUND_FX, SoundEvent::FX_MENU_BUTTON_PRESS);
        dispose();
        then();
      });
}

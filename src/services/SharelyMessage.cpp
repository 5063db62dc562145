#include "services/SharelyMessage.h"

#include "engine/display/Quad.h"
#include "engine/wiring/Container.h"
#include "themes/LumarixTheme.h"
#include "words/Constants.h"
#include "words/SoundEvent.h"

void SharelyMessage::wire(Wiring& wiring) {
  wiring.inject(theme_);
}

void SharelyMessage::postConstruct() {
  constexpr double width = 460, height = 330;
  auto& dimmer = add<Quad>(Constants::stageWidth, Constants::stageHeight, Color::of(0));
  dimmer.opacity = 0.4;
  dimmer.touchable = false;
  auto& panel = add<DisplayContainer>();
  panel.moveTo((Constants::stageWidth - width) / 2, (Constants::stageHeight - height) / 2);
  theme_->image(panel, "MessagingPanels/Panel_0000").touchable = true;
  theme_->label(panel, Style::LABEL_NPC_MESSAGE_TITLE, text_, {60, 55, width - 120, 180});
  theme_->button(panel, Style::BUTTON_HC_BLUE, "OKAY", {(width - 200) / 2, 232, 200})
      .on(ControlEvent::TRIGGERED, this, [this] {
        bubble(SoundEvent::PLAY_SOUND_FX, SoundEvent::FX_MENU_BUTTON_PRESS);
        dispose();
      });
}

#include "map/LevelLockedView.h"

#include "engine/display/Image.h"
#include "themes/LumarixTheme.h"
#include "words/MenuStateEvent.h"

void LevelLockedView::fill() {
  theme().image(sheet, "Map_ChargesUpsell/Medallion_0000", {185, 122});
  theme().image(sheet, "Map_ChargesUpsell/LevelGate_0000", {185, 122});
  theme().sliced(sheet, "MenuAE/Overlay_CR6_White_0000", {10, 10, 20, 20}, {60, 376, 480, 85});
  theme().label(sheet, Style::LABEL_UPSELL_DESC,
                "You must complete the previous level\nto approach this level gate!", {60, 376, 480, 85});
  theme()
      .button(sheet, Style::BUTTON_HC_BLUE, "DONE", {175, 500, 250, 60})
      .on(ControlEvent::TRIGGERED, this, [this] { close(); });
}

void LevelLockedView::closed() {
  bubble(MenuStateEvent::LEVEL_LOCKED_CLOSE);
}

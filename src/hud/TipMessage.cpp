#include "hud/TipMessage.h"

#include "engine/display/Image.h"
#include "engine/display/Quad.h"
#include "themes/LumarixTheme.h"
#include "words/Constants.h"
#include "words/MessagingEvent.h"
#include "words/SoundEvent.h"

namespace {
Point placeOf(pugi::xml_node element) {
  return {element.attribute("x").as_double(), element.attribute("y").as_double()};
}
}  // namespace

void TipMessage::wire(Wiring& wiring) {
  wiring.inject(theme_);
}

void TipMessage::postConstruct() {
  const pugi::xml_node panel = tip_.child("pnl"), mentor = tip_.child("chr");
  auto& blocker = add<Quad>(Constants::stageWidth, Constants::stageHeight);
  blocker.opacity = 0;  // it still takes the touches that are meant for the level
  blocker.on(DisplayEvent::TOUCH, this, [this](const Touch& touch) {
    if (touch.phase == Touch::Phase::ended) displayNextMessage();
  });

  const Point box = placeOf(panel);
  theme_->sliced(*this, panel.attribute("sprite").value(), {5, 0, 5, 145}, {box.x, box.y, 590, 145});
  auto& picture = theme_->image(*this, mentor.attribute("sprite").value(), placeOf(mentor));
  picture.scaleX = mentor.attribute("scaleX").as_double(1);
  picture.scaleY = mentor.attribute("scaleY").as_double(1);

  theme_->titlePlate(*this, {664, 531});

  const bool isNight = tip_.attribute("state").value() == std::string("night");
  theme_->label(*this, isNight ? Style::LABEL_MESSAGING_TITLE_NIGHT : Style::LABEL_MESSAGING_TITLE_DAY,
                panel.attribute("title").value(), {380, 505, 568, 50});
  text_ = &theme_->label(*this, Style::LABEL_MESSAGING_DESC, linesOf(page_.attribute("value").value()),
                         {331, 550, 568, 90});
  continue_ =
      &theme_->button(*this, {"MSSG_ButtonContinue/up_0000", "MSSG_ButtonContinue/over_0000"}, {560, 643});
  continue_->on(ControlEvent::TRIGGERED, this, [this] {
    bubble(SoundEvent::PLAY_SOUND_FX, SoundEvent::FX_MENU_BUTTON_PRESS);
    displayNextMessage();
  });
}

void TipMessage::displayNextMessage() {
  page_ = page_.next_sibling("desc");
  if (page_) return text_->setText(linesOf(page_.attribute("value").value()));
  touchable = false;
  bubble(MessagingEvent::CLOSE_TIP_REQUEST);
}

void TipMessage::closeAnimation() {
  const auto alive = shared_from_this();  // what follows may bring the next tip
  bubble(MessagingEvent::CURRENT_TIP_REMOVED);
  dispose();
}

#include "progression/BadgeAlertMessage.h"

#include "engine/display/Image.h"
#include "engine/wiring/Container.h"
#include "themes/AwardStyle.h"
#include "themes/LumarixTheme.h"
#include "words/MathUtils.h"

BadgeAlertMessage::BadgeAlertMessage(Badge badge) : badge_(std::move(badge)) {}

void BadgeAlertMessage::wire(Wiring& wiring) {
  wiring.inject(theme_);
}

void BadgeAlertMessage::postConstruct() {
  theme_->image(*this, "BadgeAlert/0000");
  theme_->label(*this, Style::LABEL_BADGE_ALERT_TITLE, badge_.title, {102, 14, 260, 36});
  theme_->label(*this, Style::LABEL_BADGE_ALERT_DETAILS, badge_.detail, {102, 48, 260, 26});
  const std::string picture = "BadgesActive/" + MathUtils::prependZerosForFrameNumber(badge_.frame);
  for (const std::string& part : {picture, std::string("BadgesBezel/0000")})
    theme_->image(*this, part, {-8, -8}).setScale(0.7);
}

#include "progression/BadgeAlertMessage.h"

#include "engine/display/Image.h"
#include "player/Badge.h"
#include "themes/AwardStyle.h"
#include "themes/LumarixTheme.h"
#include "words/MathUtils.h"

BadgeAlertMessage::BadgeAlertMessage(LumarixTheme& theme, const Badge& badge) {
  theme.image(*this, "BadgeAlert/0000");
  theme.label(*this, Style::LABEL_BADGE_ALERT_TITLE, badge.title, {102, 14, 260, 36});
  theme.label(*this, Style::LABEL_BADGE_ALERT_DETAILS, badge.detail, {102, 48, 260, 26});
  const std::string picture = "BadgesActive/" + MathUtils::prependZerosForFrameNumber(badge.frame);
  for (const std::string& part : {picture, std::string("BadgesBezel/0000")})
    theme.image(*this, part, {-8, -8}).setScale(0.7);
}

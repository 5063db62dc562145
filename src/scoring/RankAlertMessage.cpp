#include "scoring/RankAlertMessage.h"

#include "scoring/Rank.h"
#include "themes/LumarixTheme.h"

RankAlertMessage::RankAlertMessage(LumarixTheme& theme, const Rank& rank) {
  theme.image(*this, "RankAlert/0000");
  theme.label(*this, Style::LABEL_RANK_ALERT_TITLE, rank.desc, {76, 10, 212, 32});
  theme.label(*this, Style::LABEL_RANK_ALERT_DETAILS, rank.degree, {292, 11, 168, 32});
}

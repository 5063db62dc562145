#include "scoring/RankAlertMessage.h"

#include "engine/wiring/Container.h"
#include "themes/LumarixTheme.h"

RankAlertMessage::RankAlertMessage(Rank rank) : rank_(std::move(rank)) {}

void RankAlertMessage::wire(Wiring& wiring) {
  wiring.inject(theme_);
}

void RankAlertMessage::postConstruct() {
  theme_->image(*this, "RankAlert/0000");
  theme_->label(*this, Style::LABEL_RANK_ALERT_TITLE, rank_.desc, {140, 111, 220, 30});
  theme_->label(*this, Style::LABEL_RANK_ALERT_DETAILS, rank_.degree, {140, 131, 220, 30});
}

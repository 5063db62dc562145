#include "scoring/RankAlertMessage.h"

#include "engine/wiring/Container.h"
#include "themes/LumarixTheme.h"

RankAlertMessage::RankAlertMessage(Rank rank) : rank_(std::move(rank)) {}

void RankAlertMessage::wire(Wiring& wiring) {
  wiring.inject(theme_);
}

void RankAlertMessage::postConstruct() {
  theme_->image(*this, "RankAlert/0000");
  theme_->label(*this, Style::LABEL_RANK_ALERT_TITLE, rank_.desc, {76, 10, 212, 32});
  theme_->label(*this, Style::LABEL_RANK_ALERT_DETAILS, rank_.degree, {292, 13, 168, 30});
}

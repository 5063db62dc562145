#include "progression/QuestAlertMessage.h"

#include "engine/wiring/Container.h"
#include "themes/AwardStyle.h"
#include "themes/LumarixTheme.h"

QuestAlertMessage::QuestAlertMessage(QuestVO quest) : quest_(std::move(quest)) {}

void QuestAlertMessage::wire(Wiring& wiring) {
  wiring.inject(theme_);
}

void QuestAlertMessage::postConstruct() {
  theme_->image(*this, "QuestAlert/0000");
  theme_->label(*this, Style::LABEL_QUEST_ALERT_TITLE, quest_.title, {100, 107, 300, 30});
  theme_->label(*this, Style::LABEL_QUEST_ALERT_DETAILS, quest_.desc, {100, 133, 300, 26});
}

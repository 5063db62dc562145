#include "progression/QuestAlertMessage.h"

#include "player/QuestVO.h"
#include "themes/AwardStyle.h"
#include "themes/LumarixTheme.h"

QuestAlertMessage::QuestAlertMessage(LumarixTheme& theme, const QuestVO& quest) {
  theme.image(*this, "QuestAlert/0000");
  theme.label(*this, Style::LABEL_QUEST_ALERT_TITLE, quest.title, {100, 107, 300, 30});
  theme.label(*this, Style::LABEL_QUEST_ALERT_DETAILS, quest.desc, {100, 133, 300, 26});
}

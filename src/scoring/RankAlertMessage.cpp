#include "scoring/RankAlertMessage.h"

#include "engine/display/Image.h"
#include "player/Rank.h"
#include "themes/LumarixTheme.h"

RankAlertMessage::RankAlertMessage(LumarixTheme& theme, const Rank& rank, bool hasCrest) {
  theme.image(*this, hasCrest ? "RankAlert/0001" : "RankAlert/0000");
  theme.label(*this, Style::LABEL_RANK_ALERT_TITLE, rank.desc,
              hasCrest ? Rectangle{100, 107, 300, 30} : Rectangle{76, 10, 212, 32});
  theme.label(*this, Style::LABEL_RANK_ALERT_DETAILS, rank.degree,
              hasCrest ? Rectangle{100, 133, 300, 26} : Rectangle{292, 11, 168, 32});
}

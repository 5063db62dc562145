#include "map/FriendScoreItemRenderer.h"

#include "engine/display/Quad.h"
#include "map/HighScoreSocialPanel.h"
#include "themes/FriendStyle.h"
#include "themes/LumarixTheme.h"
#include "words/GlimraUtils.h"

FriendScoreItemRenderer::FriendScoreItemRenderer(LumarixTheme& theme)
    : blackShade_(add<Quad>(width, height, Color::of(0))),
      whiteShade_(add<Quad>(width, height, Color::of(0xffffff))) {
  touchable = false;
  blackShade_.opacity = whiteShade_.opacity = 0.2;
  place_ = &theme.label(*this, Style::LABEL_FRIEND_SCORES, "", {4, 14, 36});
  name_ = &theme.label(*this, Style::LABEL_MOONFERN22_WHITE_DROPSHADOW_BLACK_CENTERED, "", {40, 4, 210});
  score_ = &theme.label(*this, Style::LABEL_FRIEND_SCORES, "", {40, 28, 210});
}

void FriendScoreItemRenderer::show(int index, const FriendScore& score) {
  blackShade_.visible = index % 2 == 0;
  whiteShade_.visible = index % 2 == 1;
  place_->setText(std::to_string(index + 1));
  name_->setText(score.first_name);
  score_->setText(GlimraUtils::commafyNumberToString(score.score));
}

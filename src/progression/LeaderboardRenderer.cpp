#include "progression/LeaderboardRenderer.h"

#include "player/LocalStorageController.h"
#include "themes/LumarixTheme.h"
#include "themes/RecordsStyle.h"
#include "words/GlimraUtils.h"

LeaderboardRenderer::LeaderboardRenderer(LumarixTheme& theme, int pos, const HighScore& player, bool me) {
  touchable = false;
  if (me) theme.darkGlass(*this, {0, 0, rowWidth, rowHeight});
  const std::string rank = player.rank.substr(0, player.rank.find("ension"));  // "Archon 1st Asc"
  const TextStyle& letters = me ? Style::LABEL_LEADERBOARD_TEXT_HEADER : Style::LABEL_LEADERBOARD_TEXT;
  const auto write = [&](const TextStyle& style, const std::string& text, double x) {
    theme.label(*this, style, text, {x, 0, 0, rowHeight});
  };
  write(Style::LABEL_LEADERBOARD_TEXT_SMALL, std::to_string(pos), 18);
  theme.name(*this, letters, player.name, {nameX, 0, scoreX - nameX - 22, rowHeight});
  write(letters, GlimraUtils::commafyNumberToString(player.score), scoreX);
  write(letters, rank, rankX);
}

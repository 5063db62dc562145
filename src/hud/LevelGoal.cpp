#include "hud/LevelGoal.h"

#include <charconv>
#include <cstdio>
#include <iterator>

#include "play/PlayMode.h"
#include "words/GlimraUtils.h"
#include "words/LevelElement.h"

namespace {
std::string pictureOf(int index) {
  char name[32];
  std::snprintf(name, sizeof name, "MenuPlayModes/%04d", index);
  return name;
}

std::string minutes(int seconds) {
  char digits[32];
  return {digits, std::to_chars(digits, std::end(digits), seconds / 60.0).ptr};
}
}  // namespace

LevelGoal goalOf(const LevelElement& level) {
  LevelGoal result;
  const PlayMode& mode = playModeOf(level.text("pmode"));
  if (!mode.name.empty()) result.playModePicture = pictureOf(mode.picture);
  result.text = mode.before;
  if (mode.count) {
    const int count = mode.count(level);
    result.text += GlimraUtils::commafyNumberToString(count) + (count == 1 ? mode.afterOne : mode.after);
  }
  if (mode.what) result.text += mode.what(level);
  const bool onTime = level.text("lmode") == "time";
  result.levelModePicture = pictureOf(onTime ? 0 : 1);
  result.text += onTime ? "\n in " + minutes(level.integer("sec")) + " minutes"
                        : "\n in " + std::to_string(level.integer("turns")) + " turns";
  return result;
}

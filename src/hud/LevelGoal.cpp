#include "hud/LevelGoal.h"

#include <algorithm>
#include <charconv>
#include <cstdio>
#include <cstdlib>
#include <iterator>

#include "level/ManifestController.h"
#include "words/GlimraUtils.h"
#include "words/LevelElement.h"

namespace {
// How a goal is told: the words around a number, and the ending when there is only one.
struct Sentence {
  const char* mode;
  int picture;
  int (*count)(const LevelElement&);  // none: the sentence has no number
  const char *before, *after, *afterOne;
};

int countGemstones(const LevelElement& level) {
  int count = 0;
  for (const std::string& entry : level.list("compose")) count += !entry.empty() && entry != "0";
  return count;
}

int countItems(const LevelElement& level) {
  int count = 0;
  for (const std::string& entry : level.list("collect")) count += std::max(0, std::atoi(entry.c_str()));
  return count;
}

int countGoldTiles(const LevelElement& level) {
  int count = 0;
  for (const auto& tile : level.tiles()) count += LevelElement::number(tile, "idx") == 1;
  return count;
}

int countRevealed(const LevelElement& level) {
  const auto objects = level.node().children("reveal");
  return static_cast<int>(std::distance(objects.begin(), objects.end()));
}

int countPoints(const LevelElement& level) {
  return level.integer("goal");
}
int countGhosts(const LevelElement& level) {
  return level.integer("capturegoal");
}
int countBombs(const LevelElement& level) {
  return level.integer("diffusegoal");
}

constexpr Sentence sentences[] = {
    {"score", 2, countPoints, "Score ", " Points", " Points"},
    {"consume", 3, countGoldTiles, "Smelt ", " Gold Tiles", " Gold Tile"},
    {"collect", 4, countItems, "Collect ", " Items", " Item"},
    {"compose", 5, countGemstones, "Fashion ", " Gemstones", " Gemstone"},
    {"assemble", 6, nullptr, "Forge a ", "", ""},  // and its name
    {"capture", 7, countGhosts, "Capture ", " Ghosts", " Ghosts"},
    {"overlay", 8, nullptr, "Gild all the tiles with gold", "", ""},
    {"diffuse", 9, countBombs, "Defuse ", " Goblin Bombs", " Goblin Bombs"},
    {"boss", 10, nullptr, "Defeat the Boss", "", ""},
    {"composeseries", 11, countGemstones, "Fashion ", " Runestones", " Runestone"},
    {"reveal", 12, countRevealed, "Uncover ", " Duskmere Objects", " Duskmere Objects"},
};

std::string talismanOf(const LevelElement& level) {
  std::string name;
  for (const auto& piece : level.items("multi"))
    if (const auto* talisman = ManifestController::talisman(piece.attribute("pf").value()))
      name = talisman->name + std::string(" ");
  return name + "Talisman";
}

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
  const std::string mode = level.text("pmode");
  for (const Sentence& sentence : sentences) {
    if (mode != sentence.mode) continue;
    result.playModePicture = pictureOf(sentence.picture);
    result.text = sentence.before;
    if (!sentence.count) break;
    const int count = sentence.count(level);
    result.text +=
        GlimraUtils::commafyNumberToString(count) + (count == 1 ? sentence.afterOne : sentence.after);
  }
  if (mode == "assemble") result.text += talismanOf(level);
  const bool onTime = level.text("lmode") == "time";
  result.levelModePicture = pictureOf(onTime ? 0 : 1);
  result.text += onTime ? "\n in " + minutes(level.integer("sec")) + " minutes"
                        : "\n in " + std::to_string(level.integer("turns")) + " turns";
  return result;
}

#include "media/AudioList.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <set>
#include <sstream>

#include "engine/assets/Assets.h"

namespace {

// The names at the beginning of the lines: recipes of effects, lines of voices.
std::set<std::string> namesIn(const std::string& file) {
  std::ifstream text(Assets::besideProgram() / "../../sound" / file);
  std::set<std::string> names;
  for (std::string line; std::getline(text, line);) {
    std::string name;
    if (std::istringstream(line) >> name && line[0] != ' ') names.insert(name);
  }
  return names;
}

}  // namespace

TEST(AudioList, EverySoundHasARecipe) {
  const std::set<std::string> effects = namesIn("effects.txt"), voices = namesIn("voices.txt");
  for (const std::string& name : AudioList::effects) EXPECT_TRUE(effects.contains(name)) << name;
  for (const std::string& name : AudioList::voices) EXPECT_TRUE(voices.contains(name)) << name;
  for (const AudioList::Group& group : AudioList::voiceGroups) {
    for (const std::string& name : group.members) EXPECT_TRUE(voices.contains(name)) << name;
  }
}

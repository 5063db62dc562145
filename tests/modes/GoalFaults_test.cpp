#include <gmock/gmock.h>

#include "play/PlayMode.h"
#include "words/LevelElement.h"

namespace {
TEST(GoalFaultsTest, NameWhatCantBeWon) {
  constexpr char tome[] = "<g type='multi' pf='TOME' f='2'/><g type='multi' pf='TOME' f='3'/>";
  const struct {
    const char* mode;
    std::string attributes, things;
    const char* fault;  // none: it can be won
  } cases[] = {
      {"assemble", "", tome, nullptr},
      {"assemble", "", "", "no talisman has the key \"\""},
      {"assemble", "", "<g type='multi' pf='TOME' f='2'/>", "part 2 of the talisman is there 0 times"},
      {"assemble", "", std::string(tome) + "<g type='multi' pf='TOME' f='3'/>",
       "part 2 of the talisman is there 2 times"},
      {"assemble", "", std::string(tome) + "<g type='multi' pf='AXE' f='2'/>", "parts of two talismans"},
      {"reveal", "", "<reveal name='DSKM_2x3/Jar_0000'/>", nullptr},
      {"reveal", "", "<reveal name='DSKM_2x3/Cat_0000'/>",
       "nothing is known that could be hidden as DSKM_2x3/Cat_0000"},
      {"compose", "compose='0,12' pcs='Gem_Blue,Gem_Red'", "", nullptr},
      {"compose", "compose='1'", "", "it asks for colours and names no pieces"},
      {"compose", "compose='13' pcs='Gem_Blue'", "",
       "it asks for 13 runs of Gem_Blue, and there is room for 12"},
      {"composeseries", "compose='7' pcs='RSTN_Blue'", "",
       "it asks for 7 runs of RSTN_Blue, and there is room for 6"},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.attributes + c.things);
    pugi::xml_document file;
    ASSERT_TRUE(file.load_string(("<lvl " + c.attributes + ">" + c.things + "</lvl>").c_str()));
    const auto faults = playModeOf(c.mode).faults({file.child("lvl"), file.child("lvl")});
    if (c.fault)
      EXPECT_THAT(faults, testing::Contains(c.fault));
    else
      EXPECT_THAT(faults, testing::IsEmpty());
  }
}
}  // namespace

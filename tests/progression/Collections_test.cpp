#include <gtest/gtest.h>

#include "GameWorld.h"
#include "player/GameDataController.h"
#include "progression/TalismanRecords.h"
#include "progression/TalismansPage.h"
#include "words/MenuStateEvent.h"

namespace {

struct CollectionsTest : testing::Test {
  GameWorld world;

  CollectionsTest() {
    EXPECT_TRUE(world.advanceUntil([&] { return world.count("appInitComplete") > 0; }));
    world.advance(2);
  }
  PlayerDataVO& record() { return *world.get<GameDataController>().playerData; }
  // Presses a place, tells whether a text shows meanwhile, and lifts.
  bool tells(Point place, const std::string& text) {
    world.stage().touch(Touch::Phase::began, place);
    const bool shown = world.sees(text);
    world.stage().touch(Touch::Phase::ended, place);
    EXPECT_FALSE(world.sees(text));
    return shown;
  }
};

TEST_F(CollectionsTest, BadgesTellHowFarThePlayerHasCome) {
  record().totalMatch3 = 350;
  record().totalHourGlasses = 10;
  record().totalBagsOfGold = 1204;
  record().playerScore = 1'000'000;
  world.send(MenuStateEvent::BADGES_OPEN);
  world.advance(0.7);
  EXPECT_TRUE(world.sees("BADGES"));
  const struct {
    double x, y;
    const char* meter;
    const char* picture;
  } first[] = {{200, 200, "350/1,000", "BadgesInactive/0000"},
               {360, 200, "10/10", "BadgesActive/0001"},
               {520, 280, "15/15", "BadgesActive/0002"},  // on its title
               {670, 200, "0/20", "BadgesInactive/0003"}};
  for (const auto& badge : first) {
    EXPECT_TRUE(tells({badge.x, badge.y}, badge.meter)) << badge.meter;
    EXPECT_TRUE(world.sees(badge.picture));
  }
  EXPECT_TRUE(world.sees("BadgesActive/0019")) << "a million points";

  world.stage().touch(Touch::Phase::began, {670, 200});
  EXPECT_TRUE(world.sees("0/20"));
  for (double x = 650; x > 200; x -= 30) {
    world.stage().touch(Touch::Phase::moved, {x, 200});
    world.advance(0.02);
  }
  EXPECT_FALSE(world.sees("0/20")) << "the finger wants the next page";
  world.stage().touch(Touch::Phase::ended, {200, 200});
  world.advance(0.6);
  EXPECT_TRUE(tells({200, 200}, "Send 100 Storm Attacks"));

  world.press("BACK");
  world.advance(0.7);
  EXPECT_FALSE(world.sees("BADGES"));
  EXPECT_EQ(world.count("menuStateEvent/badgesClose"), 1);
}

TEST_F(CollectionsTest, TalismansStayASecretUntilTheirLevelIsWon) {
  const struct { int reached, unlocked; } cases[] = {{1, 0}, {5, 0}, {6, 1}, {26, 5}, {175, 34}, {176, 35}};
  for (const auto& test : cases) {
    record().playerHighestLevel = test.reached;
    auto& page = world.stage().add<TalismansPage>();
    int seen = 0;
    for (const TalismanRecord& talisman : talismanRecords)
      seen += world.sees("TLSMN_Records/" + std::string(talisman.texture) + "_0000");
    EXPECT_EQ(seen, test.unlocked) << test.reached;
    EXPECT_EQ(tells({100, 100}, "Hammer"), test.unlocked > 0);
    EXPECT_EQ(world.sees("TLSMN_Records/QUESTION_0000"), test.unlocked < 35);
    page.dispose();
  }
}

}  // namespace

#include <gmock/gmock.h>

#include "engine/text/BitmapText.h"
#include "hud/HudWorld.h"
#include "words/Constants.h"

namespace {

TEST(ReplenishHearts, CountsATenthOffTheScoreAndThenThreeHearts) {
  const struct {
    int score, steps;
    const char *firstShown, *lastShown;
  } CASES[] = {
      {12345, 53, "12,321", "11,110"},
      {1000000, 51, "998,000", "900,000"},
      {30, 4, "29", "27"},  // a share of a step would be less than a point
  };
  for (const auto& test : CASES) {
    SCOPED_TRACE(test.score);
    HudWorld world;
    world.record().playerScore = test.score;
    world.advance(0.1);
    world.send(GameEvent::START_REPLENISH_HEARTS_SEQUENCE);
    world.engine().step();
    EXPECT_EQ(world.hud().lblScoreGlobal->text(), test.firstShown);
    for (int step = 1; step < test.steps; ++step) world.engine().step();
    EXPECT_EQ(world.hud().lblScoreGlobal->text(), test.lastShown);

    world.advance(1.4);
    for (const char* hearts : {"0", "1", "2", "3"}) {
      EXPECT_EQ(world.hud().lblMen->text(), hearts);
      world.advance(1);
    }
    EXPECT_EQ(world.count("replenishHeartsComplete"), 1);
    EXPECT_EQ(world.record().playerScore, test.score) << "whoever asked for it takes the price";
  }
}

TEST(ReplenishHearts, AnEarnedHeartCountsWhenItLands) {
  for (const int lives : {5, 6}) {
    HudWorld world;
    world.record().playerLives = lives;
    world.advance(0.1);
    world.events.clear();
    world.send(GameEvent::UPDATE_SCORE, Constants::STOUT_HEART_VALUE);
    world.advance(1.4);
    EXPECT_EQ(world.hud().lblMen->text(), std::to_string(lives));
    world.advance(0.2);
    EXPECT_EQ(world.record().playerLives, 6);
    EXPECT_EQ(world.hud().lblMen->text(), "6");
    EXPECT_EQ(world.hud().lblMen->scaleX > 1, lives == 5) << "it swells when it grows";
    EXPECT_THAT(world.only({"animateMaxLifeHeartDrop", "updateMen", "awardPlayerHeart"}),
                testing::ElementsAre("animateMaxLifeHeartDrop", "updateMen 1", "awardPlayerHeart"))
        << "a surplus one is known by the lives before";
  }
}

}  // namespace

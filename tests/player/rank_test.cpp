/*
 * Checks how a score maps to a rank and when a new rank is announced. The first test asks
 * RankController directly; the second sends score events through the wiring, then reads the record
 * and the names of the events that went out.
 */
#include <gtest/gtest.h>

#include "player/PlayerWorld.h"

namespace {

struct RankTest : testing::Test {
  // Has to stand before world, which is built on it and must be destroyed first.
  MemoryFiles files;
  PlayerWorld world{files};
};

// A rank starts exactly at its lower bound: 4999 is still level 1, 5000 is level 2. A score below
// 0 gives level 1, and level 56 has no next rank, so its bounds are 0 and 0.
TEST_F(RankTest, FollowsFromTheScore) {
  const struct {
    int score, level;
    const char *title, *label;
    std::pair<int, int> bounds;
  } CASES[] = {
      {-1, 1, "Apprentice 1st Ascension", "Apprentice 1st Asc", {0, 5000}},
      {0, 1, "Apprentice 1st Ascension", "Apprentice 1st Asc", {0, 5000}},
      {4999, 1, "Apprentice 1st Ascension", "Apprentice 1st Asc", {0, 5000}},
      {5000, 2, "Apprentice 2nd Ascension", "Apprentice 2nd Asc", {5000, 15000}},
      {100000, 8, "Acolyte 1st Ascension", "Acolyte 1st Asc", {100000, 125000}},
      {1299999, 28, "Adept 7th Ascension", "Adept 7th Asc", {1125000, 1300000}},
      {2400000, 38, "Archon 3rd Ascension", "Archon 3rd Asc", {2400000, 2600000}},
      {16999999, 55, "Prince of the Pool 6th Ascension", "Prince of the Pool 6th Asc", {16000000, 17000000}},
      {17000000, 56, "Prince of the Pool 7th Ascension", "Prince of the Pool 7th Asc", {0, 0}},
      {40000000, 56, "Prince of the Pool 7th Ascension", "Prince of the Pool 7th Asc", {0, 0}},
  };
  for (const auto& test : CASES) {
    const Rank rank = world.ranks.getCurrentRank(test.score);
    EXPECT_EQ(rank.lvl, test.level) << test.score;
    EXPECT_EQ(rank.title, test.title);
    EXPECT_EQ(rank.title, rank.desc + " " + rank.degree);
    EXPECT_EQ(world.ranks.getRankLabelBasedOnScore(test.score), test.label);
    EXPECT_EQ(world.ranks.getRankProgresMinMaxValues(test.score), test.bounds) << test.score;
  }
}

TEST_F(RankTest, IsAnnouncedOnceEvenIfTheLevelIsLostAfterwards) {
  world.send(GameEvent::UPDATE_SCORE, 60000);  // over several ranks at once
  EXPECT_EQ(world.count("awardPlayerRank"), 1);
  EXPECT_EQ(world.record().playerRank.at(0).lvl, 6);
  world.send(GameEvent::LEVEL_FAILED, std::string("outOfTurns"));
  // The rank falls back with the lost level, from 6 to 1.
  EXPECT_EQ(world.record().playerRank.at(0).lvl, 1);

  world.send(GameEvent::INITIALIZE_AND_RESET_VARIABLES);
  world.send(GameEvent::UPDATE_SCORE, 60000);
  world.data.updateAndSavePlayerDataObject();
  // The same 60000 points reach rank 6 a second time, yet the count stays at the one award from
  // before.
  EXPECT_EQ(world.count("awardPlayerRank"), 1);
  EXPECT_EQ(world.record().playerHighestRank, 6);
}

}  // namespace

/*
 * Plays the game on saved records whose fields hold values of the wrong kind or size. A seed makes
 * the files, a GameWorld starts on them, and the test goes from the map through a won level and
 * back, checking that the player's progress has moved on. The last test sets one extreme count by
 * hand and waits for the tally of a timed level to run out.
 */
#include <limits>
#include <nlohmann/json.hpp>
#include <random>

#include "GameWorld.h"
#include "board/GameBoardMediator.h"
#include "board/GameBoardModel.h"
#include "board/GameBoardView.h"
#include "board/GameStateController.h"
#include "map/LevelSelectMapMediator.h"
#include "map/LevelSelectMapView.h"
#include "modes/ModeWorld.h"
#include "player/GameDataController.h"
#include "player/LocalStorageController.h"
#include "player/PlayerDataJson.h"
#include "words/GameEvent.h"
#include "words/GameModeEvent.h"

using nlohmann::json;

namespace {

// The files of a player called Ann whose every field holds something that no game has written.
std::map<std::string, std::string> oddFiles(unsigned seed) {
  // The standard fixes the sequence of this generator, so the seed in a failure's trace gives the
  // same files again.
  std::minstd_rand random(seed);
  const json values = {nullptr, true, "",   "abc", "-7", "5e99", -1,  0,     1,
                       7,       1000, 1e18, -1e18, 0.5,  {},     {0}, {"a"}, json::array({json::object()})};
  const auto any = [&] { return values[random() % values.size()]; };
  json record = savePlayerData({});
  for (auto& [key, value] : record.items()) {
    // About a quarter of the fields keep their default, and half of the rest get a bare value
    // instead of a list.
    if (random() % 4 == 0) continue;
    value = any();
    if (random() % 2) continue;
    // Lists of entries with the right keys
    json entry;
    for (const char* part : {"level", "rating", "ratingNight", "cls", "type", "val", "id", "flag", "lvl",
                             "title", "quest", "goal", "current"})
      entry[part] = any();
    value = json::array({entry, entry, any()});
  }
  const std::string id(32, 'a');
  return {{"profiles/WeTm04M1Ejc8yzF0", json({id}).dump()},
          {"profiles/3Pj2zIBvJjdjzBFv", id},
          {"profiles/" + id, json({{"name", "Ann"}, {"playerData", record}}).dump()}};
}

TEST(OddRecords, CanBePlayedOn) {
  // EXPECT does not leave the test, so the loop itself stops after the first seed that fails.
  for (unsigned seed = 1; seed <= 12 && !testing::Test::HasFailure(); seed++) {
    SCOPED_TRACE(seed);
    GameWorld world(oddFiles(seed));
    const auto onTheMap = [&] { return world.get<LevelSelectMapMediator>().view() != nullptr; };
    ASSERT_TRUE(world.advanceUntil(onTheMap));
    world.advance(2);
    EXPECT_EQ(world.get<LocalStorageController>().currentProfileEntity()->name, "Ann");
    world.get<GameDataController>().playerData->messagingSystemActive = false;
    int& reached = world.get<GameDataController>().playerData->playerHighestLevel;
    reached = std::max(reached, 2);
    world.get<LevelSelectMapMediator>().chooseLevel(2);
    world.advance(1);
    world.press("LET'S GO!");
    ASSERT_TRUE(world.advanceUntil([&] {
      return world.get<GameBoardMediator>().view != nullptr && world.get<GameStateController>().takesTaps();
    }));
    world.send(GameModeEvent::SCORE_MODE_GOAL_COMPLETE);
    ASSERT_TRUE(world.hand().pushAny());
    ASSERT_TRUE(world.advanceUntil([&] { return world.sees("OKAY"); }));
    world.advance(8);
    world.press("OKAY");
    ASSERT_TRUE(world.advanceUntil(onTheMap));
    // Winning level 2 opens level 3, but the odd record may have started higher, so only a lower
    // bound holds.
    EXPECT_GE(world.get<GameDataController>().playerData->playerHighestLevel, 3);
  }
}

// Each heart for points raises a banner, and each banner gives time back.
TEST(OddRecords, TheTallyOfWhoeverIsOwedCountlessHeartsEnds) {
  ModeWorld world("pmode='score' goal='999999' lmode='time' sec='60'");
  world.player().playerStoutHeartScore = std::numeric_limits<int>::max();
  for (int i = 0; i < 40; ++i) world.send(GameEvent::UPDATE_SCORE, 100);
  // 40 times 100 is 4000 points, far from the goal of 999999, so an event declares the goal met.
  world.send(GameModeEvent::SCORE_MODE_GOAL_COMPLETE);
  ASSERT_TRUE(world.hand().pushAny());
  ASSERT_TRUE(world.advanceUntil([&] { return world.count("tallyTimerBonus") > 0; }));
  // The wait starts after the first bonus, so the limit of 10 covers the tally alone.
  EXPECT_TRUE(world.advanceUntil([&] { return world.count("timeMeterIsEmpty") > 0; }, 10));
}

}  // namespace

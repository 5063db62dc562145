#include "engine/display/Image.h"
#include "level/PlayModeMediator.h"
#include "modes/ModeWorld.h"
#include "modes/ScoreModeController.h"
#include "words/BoardState.h"
#include "words/GameDataEvent.h"
#include "words/GameModeEvent.h"
#include "words/GameStateEvent.h"
#include "words/GlimraUtils.h"

namespace {
TEST(ScoreModeTest, PointsReachTheGoalOnlyWhereTheyAreIt) {
  LevelWorld world;
  ASSERT_TRUE(world.boardIsOpen());
  const auto& mode = world.get<ScoreModeController>();
  ASSERT_GT(mode.scoreGoal, 0);
  EXPECT_TRUE(world.get<PlayModeMediator>().view->hudContainerImage->visible);
  EXPECT_TRUE(world.sees(GlimraUtils::commafyNumberToString(mode.scoreGoal)));
  world.events.clear();

  world.send(GameDataEvent::SCORE_UPDATED, mode.scoreGoal - 1);
  EXPECT_EQ(world.count("scoreModeGoalComplete"), 0);

  // During a cascade its end will look; while the board waits for the player nobody else does.
  world.send(GameStateEvent::SET_CURRENT_STATE, BoardState::CHECK_BOARD);
  world.send(GameDataEvent::SCORE_UPDATED, mode.scoreGoal);
  EXPECT_EQ(mode.currentScore, mode.scoreGoal);
  EXPECT_EQ(world.count("scoreModeGoalComplete"), 1);
  EXPECT_EQ(world.count("checkForGoalComplete"), 0);
  world.send(GameStateEvent::SET_CURRENT_STATE, BoardState::GAMEBOARD_READY);
  world.send(GameDataEvent::SCORE_UPDATED, mode.scoreGoal + 600);
  EXPECT_GE(world.count("checkForGoalComplete"), 1);
  world.advance(3);
  EXPECT_EQ(world.count("levelComplete"), 1);

  world.restart();
  EXPECT_EQ(mode.currentScore, 0);
  PlayModeVO other;
  other.mode = "consume";
  world.send(GameModeEvent::SET_PLAY_MODE, other);
  world.events.clear();
  world.send(GameDataEvent::SCORE_UPDATED, mode.scoreGoal);
  EXPECT_EQ(world.count("scoreModeGoalComplete"), 0);
}

// A prize takes four seconds to its counter, and the last turn may have sunk it.
TEST(ScoreModeTest, APrizeInTheAirStillCountsWhenTheTurnsAreUsedUp) {
  for (const bool isEnough : {true, false}) {
    ModeWorld world(
        std::string("pmode='score' lmode='turn' turns='1' goal='") + (isEnough ? "1000'" : "5000'"), "",
        "<g type='pickup' clip='PickUpScore' f='1' x='1' y='8'/>");
    world.push(7, 0, 'W');
    const std::vector<std::string> won{"levelComplete", "showLevelComplete"};
    const std::vector<std::string> lost{"decrementLives", "levelFailed outOfTurns"};
    EXPECT_EQ(world.outcome(), isEnough ? won : lost);
    EXPECT_EQ(world.count("updateScore 1000"), 1);
  }
}
}  // namespace

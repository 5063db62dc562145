#include <gmock/gmock.h>

#include <set>

#include "LevelWorld.h"
#include "board/GameBoardMediator.h"
#include "board/GameBoardView.h"
#include "board/GameItem.h"
#include "board/GameTile.h"
#include "board/MovePiecesController.h"
#include "level/TimerController.h"
#include "modes/ScoreModeController.h"
#include "play/LevelModeController.h"
#include "play/MarkerStar.h"
#include "scoring/TallyController.h"
#include "specials/SpecialPieceAnimationCountController.h"
#include "words/ApplicationStateEvent.h"
#include "words/GameModeEvent.h"
#include "words/RemoveTilesVO.h"
#include "words/TallyEvent.h"

namespace {
// Everything that a level begins with, as text.
std::string stateOf(LevelWorld& world) {
  std::string text = world.text();
  const auto add = [&](const char* name, int value) { text += name + (": " + std::to_string(value)) + "\n"; };
  const auto& state = world.get<GameStateController>();
  const auto& mode = world.get<LevelModeController>();
  const auto& score = world.get<ScoreModeController>();
  const auto& timer = world.get<TimerController>();
  const auto& tally = world.get<TallyController>();
  const auto& player = world.get<GameDataController>();
  const auto& tiles = world.get<GameBoardController>();
  add("turns", mode.turnsCurrentCount);
  for (const auto& star : mode.starsArray) add("star", star->opacity == 1);
  add("seconds", timer.seconds());
  add("seconds gone", timer.currentCount());
  add("points", player.currentLevelScore);
  add("gold", player.currentLevelGold);
  add("gold found", tally.goldTileCount + tally.platinumTileCount + tally.goldBagCount + tally.goldCoinCount);
  int goldLeft = 0;
  for (const auto* layer : {&tiles.goldTiles, &tiles.platinumTiles})
    for (const auto& column : *layer)
      for (const auto& tile : column) goldLeft += tile != nullptr;
  add("gold tiles left", goldLeft);
  add("points of the goal", score.currentScore);
  add("goal", score.scoreGoal);
  add("flags", state.goalComplete() + 2 * state.outOfTurns + 4 * state.questFailed + 8 * state.isDropping);
  add("landings", world.get<MovePiecesController>().pieceRollCallCount);
  add("attacks waiting", static_cast<int>(world.board().surgeAttackArray.size()));
  add("effects", world.get<SpecialPieceAnimationCountController>().animationCount);
  add("board shows", world.get<GameBoardMediator>().view->centeringContainer->opacity == 1);
  add("display nodes", DisplayObject::alive());
  return text;
}

TEST(RestartTest, EqualsAFreshStart) {
  const int turns = 5, seconds = 7, platinum = 16;
  for (const int level : {turns, seconds, platinum}) {
    LevelWorld world(level);
    for (const auto& start : {GameEvent::LEVEL_START_UP, GameEvent::LEVEL_RESTART})
      world.engine().wiring.events().add(
          Dispatcher::Group::bean, start, &world, [&](const Event&) { world.engine().random.seed(7); }, -1);
    ASSERT_TRUE(world.boardIsOpen());
    const std::string fresh = stateOf(world);

    if (level != seconds) world.send(GameModeEvent::DECREMENT_TURN_CURRENT_COUNT);
    world.send(GameEvent::UPDATE_SCORE, 100);
    world.send(TallyEvent::INCREMENT_PICKUP_GOLD_COIN);
    world.board().surgeAttackArray.push_back("RAIN");
    for (int row = 0; row < GameBoardModel::rows; ++row)
      world.send(GameEvent::REMOVE_TILES, {world.get<GameBoardMediator>().view->efxContainer, 4, row});
    world.advance(3);
    world.send(GameEvent::OUT_OF_TURNS);
    world.send(GameEvent::QUEST_FAILED);
    world.get<GameBoardMediator>().fadeOut();
    world.advance(1);
    EXPECT_NE(stateOf(world), fresh);
    world.restart();
    ASSERT_TRUE(world.boardIsOpen());
    EXPECT_EQ(stateOf(world), fresh) << "level " << level;
  }
}

TEST(RestartTest, AtAnyMomentOfTheEntranceBeginsTheLevelOnce) {
  LevelWorld world;
  ASSERT_TRUE(world.boardIsOpen());
  for (double moment = 0.25; moment < 10; moment += 0.75) {
    world.restart();
    world.advance(moment);
    world.restart();
    world.events.clear();
    ASSERT_TRUE(world.boardIsOpen()) << moment;
    EXPECT_EQ(world.count("showBeginMessage"), 1) << moment;
    EXPECT_EQ(world.count("beginMessageComplete"), 1) << moment;
    EXPECT_THAT(world.only({"showLevelNumber", "addTiles", "addGamePiecesAtStart"}),
                testing::ElementsAre("addGamePiecesAtStart"))
        << moment;
  }
}

TEST(RestartTest, ManyLevelsInARowLeaveNothingBehind) {
  LevelWorld world;
  const auto& map = world.get<LevelSelectMapMediator>();
  std::map<bool, std::set<int>> nodes;  // clouds drift over the map by day only
  for (int level = 1; level <= 20; ++level) {
    ASSERT_TRUE(world.boardIsOpen()) << level;
    world.send(ApplicationStateEvent::NEXT_ACTION, "quitToLevelSelect");
    ASSERT_TRUE(world.advanceUntil([&] { return map.view() != nullptr; })) << level;
    world.advance(3);
    auto& now = nodes[world.player().isNightTime];
    now.insert(DisplayObject::alive());
    EXPECT_EQ(now.size(), 1u) << "after level " << level;
    world.player().playerLevel = level;
    world.player().isNightTime = level % 2;
    world.send(MenuStateEvent::GOAL_CLOSE);
  }
}
}  // namespace

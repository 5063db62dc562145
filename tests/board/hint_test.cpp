#include "BoardWorld.h"
#include "board/GemHint.h"
#include "board/HintController.h"
#include "level/LevelWorld.h"
#include "hud/MessagingEvent.h"

namespace {
struct HintTest : testing::Test {
  BoardWorld world{"RGRR/GBPB"};
  HintController& hints = world.get<HintController>();
  HintTest() { world.send(GameEvent::HINT_TIMER_START); }
};

TEST_F(HintTest, AnIdleBoardShowsOneMoveAfterTenSeconds) {
  world.advance(9.9);
  EXPECT_FALSE(hints.gemHintVisible());
  world.advance(0.2);
  ASSERT_TRUE(hints.gemHintVisible());
  const auto shown = hints.gemHint;
  EXPECT_EQ(shown->x, 0);  // the only move: the first piece, to the right
  EXPECT_EQ(shown->child(0).y, 11);
  world.advance(10);
  EXPECT_EQ(hints.gemHint, shown);
  world.tap(1, 1);
  EXPECT_FALSE(hints.gemHintVisible());
  EXPECT_TRUE(shown->isDisposed());
}

TEST_F(HintTest, TapsTipsAndPausesBeginTheTenSecondsAnew) {
  world.advance(8);
  world.tap(0, 0);
  world.tap(0, 0);
  world.advance(9);
  EXPECT_FALSE(hints.gemHintVisible());
  world.send(MessagingEvent::SHOW_TIP);
  world.advance(30);
  world.send(MessagingEvent::CURRENT_TIP_REMOVED);
  world.advance(9);
  EXPECT_FALSE(hints.gemHintVisible());
  world.send(GameEvent::LOOP_CYCLE_PAUSE);
  world.advance(30);
  world.send(GameEvent::LOOP_CYCLE_RESUME);
  world.advance(9);
  EXPECT_FALSE(hints.gemHintVisible());
  world.advance(1.1);
  EXPECT_TRUE(hints.gemHintVisible());
  world.send(GameEvent::LEVEL_COMPLETE);
  EXPECT_FALSE(hints.gemHintVisible());
}

TEST(Hint, ALevelOpensWithOneThatStaysUntilThePlayerActs) {
  LevelWorld world;
  ASSERT_TRUE(world.boardIsOpen());
  const auto shown = world.get<HintController>().gemHint;
  ASSERT_TRUE(shown);
  world.advance(25);
  EXPECT_EQ(world.get<HintController>().gemHint, shown);
  world.send(GameEvent::HINT_RESET);
  EXPECT_TRUE(shown->isDisposed());
}

TEST_F(HintTest, ASearchThatOnlyAsksOffersNothing) {
  auto& search = world.get<GameBoardController>();
  world.model().possibleCheck = true;
  EXPECT_TRUE(search.lookForPossibles());
  world.model().possibleCheck = false;
  EXPECT_FALSE(hints.gemHintVisible());
  EXPECT_TRUE(search.lookForPossibles());
  EXPECT_TRUE(hints.gemHintVisible());
  world.board("RGB/GBR");
  EXPECT_FALSE(search.lookForPossibles());
  world.item(1, 0)->type = 101;  // it could fire, but makes no run
  EXPECT_FALSE(search.lookForPossibles());
}
}  // namespace

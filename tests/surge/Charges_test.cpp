#include "engine/display/Stage.h"
#include "level/LevelWorld.h"
#include "play/LevelModeController.h"
#include "surge/ChargeDrag.h"
#include "surge/SurgeMeter.h"
#include "words/BoardState.h"

namespace {
constexpr Point lightning{56, 480}, poolJar{269, 486}, amphora{262, 138}, dial{167, 596}, field{660, 400};

// A level with a number of moves, and some charges in the slots.
struct ChargesTest : testing::Test {
  LevelWorld world;
  SurgeBridgeMediator& meter = world.get<SurgeBridgeMediator>();
  const GameStateController& state = world.get<GameStateController>();

  ChargesTest() {
    world.player().playerLightningCharges = world.player().playerPowerupPoolCharges =
        world.player().playerAmphoraCharges = 2;
    world.send(GameEvent::UPDATE_LIGHTNING_COUNT_VIEW);
    world.send(GameEvent::UPDATE_AMPHORA_COUNT_VIEW);
    EXPECT_TRUE(world.boardIsOpen());
  }
  void carry(Point from, Point to) {
    world.hand().drag(from, to, 0.2);
    world.advance(0.6);
    EXPECT_TRUE(state.isState(BoardState::GAMEBOARD_READY));
    EXPECT_FALSE(world.get<DragChargesController>().dragChargeContainer());
  }
  std::string left() {
    const PlayerDataVO& player = world.player();
    return std::to_string(player.playerLightningCharges) + std::to_string(player.playerPowerupPoolCharges) +
           std::to_string(player.playerAmphoraCharges);
  }
};

TEST_F(ChargesTest, EachHasAPlaceWhereItCounts) {
  const int turns = world.get<LevelModeController>().turnsCurrentCount;
  carry(lightning, field);
  carry(lightning, {80, 600});
  carry(amphora, dial);
  EXPECT_EQ(left(), "222") << "it went back to its slot";
  EXPECT_EQ(world.count("playSoundFx FX_PU_PutDown"), 3) << "and was heard there";
  EXPECT_EQ(meter.meterValue, 1);

  carry(lightning, dial);
  EXPECT_EQ(left(), "122");
  EXPECT_EQ(meter.meterValue, 2);
  carry(amphora, field);
  EXPECT_EQ(left(), "121");
  EXPECT_EQ(world.get<LevelModeController>().turnsCurrentCount, turns + 5);
  EXPECT_EQ(world.count("statsEvent/amphoraUsed"), 1);
  carry(poolJar, dial);
  EXPECT_EQ(left(), "111");
  EXPECT_EQ(meter.meterValue, 13);
  carry(poolJar, dial);
  carry(lightning, dial);
  EXPECT_EQ(left(), "111") << "a full dial takes none";
  world.restart();
  ASSERT_TRUE(world.boardIsOpen());
  carry(poolJar, dial);
  EXPECT_EQ(left(), "101");
  world.restart();
  ASSERT_TRUE(world.boardIsOpen());
  carry(poolJar, dial);
  EXPECT_EQ(meter.meterValue, 1) << "an empty slot gives nothing";
}

TEST_F(ChargesTest, AMenuThatOpensDuringAFlightGivesTheChargeAndTheBoardBack) {
  for (const Point end : {field, dial}) {
    world.hand().drag(amphora, end, 0.2);
    world.advance(0.1);
    ASSERT_TRUE(state.isState(BoardState::DRAGGING_CHARGE));
    world.send(GameEvent::PRESENT_IN_GAME_MENU);
    world.advance(1);
    EXPECT_FALSE(state.takesTaps());
    world.send(GameEvent::CLOSE_IN_GAME_MENU, false);
    world.advance(1);
    EXPECT_TRUE(state.isState(BoardState::GAMEBOARD_READY));
    EXPECT_EQ(left(), "222");
  }
}

// The goal's scroll can be touched while a charge is on its way, which ends beneath the panel.
TEST_F(ChargesTest, APanelThatOpensDuringAFlightLetsItEnd) {
  const int turns = world.get<LevelModeController>().turnsCurrentCount;
  for (const Point end : {field, dial}) {
    world.hand().drag(amphora, end, 0.2);
    world.advance(0.1);
    ASSERT_TRUE(state.isState(BoardState::DRAGGING_CHARGE));
    world.send(GameEvent::LOOP_CYCLE_PAUSE);
    world.advance(1);
    EXPECT_FALSE(state.takesTaps());
    world.send(GameEvent::LOOP_CYCLE_RESUME);
    EXPECT_TRUE(state.takesTaps());
    EXPECT_EQ(left(), "221") << "the first one was poured, the second one went home";
    EXPECT_EQ(world.get<LevelModeController>().turnsCurrentCount, turns + 5);
  }
}

TEST_F(ChargesTest, OneInHandGoesHomeWhenTheWindowLosesTheTouch) {
  for (const auto& [from, to] : {std::pair{lightning, dial}, {poolJar, dial}, {amphora, field}}) {
    world.hand().press(from);
    world.hand().moveTo(to, 0.1);
    world.game().engine.stage->cancelTouch();
    world.advance(0.6);
    EXPECT_TRUE(state.isState(BoardState::GAMEBOARD_READY));
    EXPECT_EQ(left(), "222");
  }
}

// Also one that was just let go. The win is in each save from then on: the final surge saves, too.
TEST_F(ChargesTest, PointsThatWinMeanwhileLeaveTheChargeToThePlayer) {
  const auto save = [this](const Event&) {
    EXPECT_TRUE(!state.isState(BoardState::LAST_HURRAH) || world.player().unfiledWin.isWon);
  };
  world.engine().wiring.events().add(Dispatcher::Group::bean, PlayerDataEvent::SAVE_PLAYER_PROGRESS, this,
                                     save);
  for (const auto& [from, to, isLetGo] : {std::tuple{lightning, dial, false}, {amphora, field, true}}) {
    world.hand().put({4, 4}, "D");
    world.hand().press(from);
    world.hand().moveTo(to, 0.1);
    if (isLetGo) world.hand().lift();
    world.send(GameEvent::UPDATE_SCORE, 1'000'000);
    if (!isLetGo) world.hand().lift();
    EXPECT_TRUE(world.advanceUntil([&] { return world.count("levelComplete") == 1; }));
    EXPECT_EQ(left(), "222");
    world.restart();
    ASSERT_TRUE(world.boardIsOpen());
    world.events.clear();
  }
}

TEST_F(ChargesTest, TheEndOfALevelTakesAChargeOutOfTheHand) {
  world.hand().press(lightning);
  world.hand().moveTo(field, 0.1);
  world.restart();
  ASSERT_TRUE(world.boardIsOpen());
  world.hand().lift();
  EXPECT_EQ(left(), "222");
  carry(lightning, dial);
  EXPECT_EQ(left(), "122");
}
}  // namespace

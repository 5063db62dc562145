#include "HudWorld.h"
#include "engine/display/Image.h"
#include "engine/text/BitmapText.h"
#include "hud/TurnModeMediator.h"
#include "level/VerticalTimerMediator.h"
#include "play/LevelModeController.h"
#include "play/MarkerStar.h"
#include "themes/Style.h"
#include "words/GameModeEvent.h"
#include "words/GameStateEvent.h"
#include "words/GameTimerEvent.h"
#include "words/TallyEvent.h"

namespace {

struct TurnsTest : testing::Test {
  HudWorld world;

  void start(int turns) {
    LevelModeVO mode;
    mode.mode = "turn";
    mode.turns = turns;
    world.send(GameModeEvent::SET_LEVEL_MODE, mode);
    world.send(GameModeEvent::SET_UP_LEVEL_MODE_ASSETS);
    world.send(GameStateEvent::BEGIN_MESSAGE_COMPLETE);
  }
  TurnModeView& view() { return *world.get<TurnModeMediator>().view(); }
  BitmapText& number() { return static_cast<BitmapText&>(view().turnsSprite->child(0)); }
  bool isRed() { return number().style() == Style::FNT_BS_F_RED_DS_BLU_28; }
  // Heartbeats in the next seconds.
  int beats(double seconds) {
    const int before = world.count("playSoundFx FX_TurnBeat");
    world.advance(seconds);
    return world.count("playSoundFx FX_TurnBeat") - before;
  }
};

TEST_F(TurnsTest, TheLastFiveAreRedAndBeatUntilOneBeatAtZero) {
  start(7);
  world.advance(0.7);
  EXPECT_EQ(view().txtViewContainer->y, TurnModeView::shownY);
  EXPECT_EQ(number().text(), "7");
  EXPECT_EQ(view().starsContainer->size(), 3u);
  struct Case {
    int left;
    bool red;
    int beats;  // in 2.8 s: one each 1.333 s
  } const cases[] = {{6, false, 0}, {5, true, 2}, {4, true, 2}, {3, true, 2},
                     {2, true, 2},  {1, true, 2}, {0, true, 1}};
  for (const Case& c : cases) {
    world.send(GameModeEvent::DECREMENT_TURN_CURRENT_COUNT);
    EXPECT_EQ(number().text(), std::to_string(c.left));
    EXPECT_EQ(isRed(), c.red) << c.left;
    EXPECT_EQ(beats(2.8), c.beats) << c.left;
  }
  world.send(GameModeEvent::INCREMENT_TURN_CURRENT_COUNT, 8);
  EXPECT_FALSE(isRed());
  EXPECT_EQ(beats(3), 0);
}

TEST_F(TurnsTest, AFewTurnsAreWhiteUntilTheFirstIsSpent) {
  start(3);
  EXPECT_FALSE(isRed());
  EXPECT_EQ(beats(3), 0);
}

TEST_F(TurnsTest, AreQuietWhenTheLevelIsOver) {
  for (const bool isWon : {false, true}) {
    start(3);
    world.send(GameModeEvent::DECREMENT_TURN_CURRENT_COUNT);
    EXPECT_EQ(beats(1.4), 1);
    if (isWon)
      world.send(GameEvent::LEVEL_COMPLETE);
    else
      world.send(GameEvent::LEVEL_FAILED, "questFailed");
    EXPECT_EQ(beats(3), 0) << isWon;
    world.send(GameEvent::LEVEL_TEARDOWN);
  }
}

TEST_F(TurnsTest, LeaveNothingBehindWithTheLevel) {
  start(3);
  world.send(GameModeEvent::DECREMENT_TURN_CURRENT_COUNT);
  world.send(GameEvent::LEVEL_TEARDOWN);
  EXPECT_EQ(world.get<TurnModeMediator>().view(), nullptr);
  EXPECT_EQ(beats(3), 0);
}

struct TimeMeterTest : testing::Test {
  HudWorld world;
  VerticalTimerMediator& meter = world.get<VerticalTimerMediator>();

  TimeMeterTest() {
    Assets& assets = world.game().assets;
    assets.enqueue("textures/1LMRX_GB_HUD");
    assets.load();
    assets.finishLoading();
    start();
  }
  void start() {
    LevelModeVO mode;
    mode.mode = "time";
    mode.sec = 100;
    world.send(GameModeEvent::SET_LEVEL_MODE, mode);
    world.send(GameModeEvent::SET_UP_LEVEL_MODE_ASSETS);
    world.send(GameTimerEvent::INITIALIZE_TIMER, mode);
  }
  double level() { return 1 - meter.view()->position() / meter.view()->emptyPosition(); }
};

TEST_F(TimeMeterTest, FillsInThreeSecondsAndThenFollowsTheTime) {
  EXPECT_NEAR(level(), 0, 0.02);
  world.advance(3.1);
  EXPECT_NEAR(level(), 1, 0.001);
  world.send(GameTimerEvent::ON_UPDATE, 0.4);
  world.advance(0.5);
  world.send(GameEvent::LOOP_CYCLE_PAUSE);
  const double paused = level();
  EXPECT_NEAR(paused, 0.8, 0.02);
  world.advance(2);
  EXPECT_EQ(level(), paused);
  world.send(GameEvent::LOOP_CYCLE_RESUME);
  world.advance(0.6);
  EXPECT_NEAR(level(), 0.6, 0.001);
  for (int i = 0; i < 10; ++i) {
    world.send(GameEvent::LOOP_CYCLE_PAUSE);
    world.send(GameEvent::LOOP_CYCLE_RESUME);
    world.advance(0.1);
  }
  EXPECT_NEAR(level(), 0.6, 0.001);
}

TEST_F(TimeMeterTest, WarnsUntilTimeIsGivenBack) {
  const auto warning = [&] {
    world.advance(5.5);
    const VerticalTimerView& view = *meter.view();
    return std::pair(view.fillOrange->opacity, view.glow->opacity);
  };
  world.send(GameTimerEvent::TINT_METER);
  world.send(GameTimerEvent::ADD_TIMER_PULSING);
  EXPECT_EQ(warning(), std::pair(1.0, 1.0));
  EXPECT_GT(meter.view()->pulsingGlow->opacity, 0);
  world.send(GameTimerEvent::REMOVE_TINT_METER);
  world.send(GameTimerEvent::REMOVE_TIMER_PULSING);
  EXPECT_EQ(warning(), std::pair(0.0, 0.0));
  EXPECT_EQ(meter.view()->pulsingGlow->opacity, 0);
}

TEST_F(TimeMeterTest, EachStarGoesOutAtItsTimeAndNeverComesBack) {
  world.advance(3.1);
  std::string standing;
  for (int percent = 20; percent <= 80; ++percent) {
    world.send(GameTimerEvent::ON_UPDATE, percent / 100.0);
    world.advance(0.1);
    if (static_cast<int>(meter.view()->markers.size()) != (standing.empty() ? 3 : standing.back() - '0'))
      standing += std::to_string(percent) + ":" + std::to_string(meter.view()->markers.size());
  }
  EXPECT_EQ(standing, "23:248:173:0");
  world.send(GameTimerEvent::BONUS_OR_PENALTY_UPDATE, 0.1);
  world.advance(2);
  EXPECT_NEAR(level(), 0.9, 0.001);
  EXPECT_TRUE(meter.view()->markers.empty());

  start();  // another try
  world.advance(3.1);
  EXPECT_EQ(meter.view()->markers.size(), 3u);
}

TEST_F(TimeMeterTest, TheTallyPaysAsOftenAsWasPromisedAndOnlyOnce) {
  for (const double gone : {0.0, 0.5, 0.85, 1.0}) {
    world.send(GameTimerEvent::INITIALIZE_TIMER, LevelModeVO{});
    world.advance(3.1);
    world.send(GameTimerEvent::ON_UPDATE, gone);
    world.advance(1.1);
    world.send(GameTimerEvent::SET_BONUS_UNITS, 11);
    const int promised = meter.totalBonusCount();
    world.events.clear();
    world.send(TallyEvent::TALLY_TIMER_BONUS);
    world.advance(7);
    EXPECT_EQ(world.count("tallyUpdateTimeBonus 100"), std::max(0, promised)) << gone;
    EXPECT_EQ(world.count("timeMeterIsEmpty"), 1) << gone;
    EXPECT_NEAR(level(), 0, 0.001);
  }
}

TEST_F(TimeMeterTest, SecondsWonByTheFinalSurgeCountButNoLaterOnes) {
  world.advance(3.1);
  world.send(GameTimerEvent::ON_UPDATE, 0.7);
  world.advance(1.1);
  world.send(GameTimerEvent::SET_BONUS_UNITS, 11);  // the goal is reached
  const int before = meter.totalBonusCount();
  world.send(GameTimerEvent::BONUS_OR_PENALTY_UPDATE, 0.2);
  world.advance(1.1);
  EXPECT_NEAR(level(), 0.8, 0.001);
  world.send(GameTimerEvent::SET_BONUS_UNITS, 11);  // the level is complete
  EXPECT_GT(meter.totalBonusCount(), before);
  world.send(TallyEvent::TALLY_TIMER_BONUS);
  world.advance(7);
  world.send(GameTimerEvent::BONUS_OR_PENALTY_UPDATE, 0.1);  // a banner over the tally
  world.advance(1.1);
  EXPECT_NEAR(level(), 0, 0.001);
}

TEST_F(TimeMeterTest, FillsAfterALevelThatWasLeftInAPause) {
  world.send(GameEvent::LOOP_CYCLE_PAUSE);
  world.send(GameEvent::LEVEL_TEARDOWN);
  start();
  world.advance(3.1);
  EXPECT_NEAR(level(), 1, 0.001);
}

TEST_F(TimeMeterTest, LeavesNothingBehindWhenItBeats) {
  world.send(GameTimerEvent::ADD_TIMER_PULSING);
  world.advance(1);
  const std::weak_ptr<Image> glow = meter.view()->pulsingGlow;
  world.send(GameEvent::LEVEL_TEARDOWN);
  world.advance(2);
  EXPECT_TRUE(glow.expired());
}

TEST_F(TimeMeterTest, AnImpatientPlayerEndsTheDrain) {
  world.advance(3.1);
  world.send(GameTimerEvent::SET_BONUS_UNITS, 11);
  world.send(TallyEvent::TALLY_TIMER_BONUS);
  world.advance(1);
  world.send(TallyEvent::QUICK_EXIT_EXECUTED);
  EXPECT_EQ(level(), 0);
  const int paid = world.count("tallyUpdateTimeBonus 100");
  world.advance(7);
  EXPECT_EQ(world.count("tallyUpdateTimeBonus 100"), paid);
  EXPECT_EQ(world.count("timeMeterIsEmpty"), 0);
}

}  // namespace

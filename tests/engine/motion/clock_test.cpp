#include <gtest/gtest.h>

#include <cmath>

#include "engine/display/Clip.h"
#include "engine/display/Quad.h"
#include "engine/motion/Clocks.h"
#include "engine/motion/Tween.h"

namespace {
struct ClockTest : testing::Test {
  AnimationClock clock;
  std::shared_ptr<Quad> node = make<Quad>(10, 10);
  std::string log;

  void advance(double seconds) {
    for (int i = 0; i < std::lround(seconds * 60); ++i) clock.advance();
  }
  std::function<void()> says(std::string text) {
    return [this, text] { log += text + " "; };
  }
};

TEST_F(ClockTest, ATweenReadsItsStartAfterTheDelayAndEndsExactly) {
  auto move = tween(clock, node, 0.2);
  move->to(Property::x, 3.3).delay(0.1).onStart([&] { node->x = 1.3; }).onComplete(says("done"));
  node->x = 99;
  advance(0.1);
  EXPECT_EQ(node->x, 1.3);
  advance(0.1);
  EXPECT_DOUBLE_EQ(node->x, 2.3);
  EXPECT_EQ(log, "");
  advance(0.1);
  EXPECT_EQ(node->x, 3.3);
  EXPECT_EQ(log, "done ");
  EXPECT_EQ(clock.size(), 0u);
}

TEST_F(ClockTest, AChainStartsWhereItsFirstPartEnded) {
  // 0.1 and 0.2 don't add up to 0.3 in binary: the second part must still not begin a step early or late.
  tween(clock, node, 0.3)->to(Property::x, 30).onComplete(says("first"));
  tween(clock, node, 0.1)
      ->to(Property::x, 40)
      .delay(0.1 + 0.2)
      .onStart(says("second"))
      .onComplete(says("end"));
  advance(0.3);
  EXPECT_EQ(log, "first second ");
  EXPECT_EQ(node->x, 30);
  advance(0.1);
  EXPECT_EQ(node->x, 40);
}

TEST_F(ClockTest, WhatEndsTogetherCompletesInTheOrderOfAddition) {
  tween(clock, node, 0.2)->onComplete(says("a"));
  clock.delay(0.2, says("b"));
  tween(clock, node, 0.1)->delay(0.1).onComplete(says("c"));
  advance(0.5);
  EXPECT_EQ(log, "a b c ");
}

TEST_F(ClockTest, AnEndlessTweenKeepsItsSpeed) {
  tween(clock, node, 0.25)->to(Property::x, 15).repeat(0);
  for (int round = 0; round < 40; ++round) advance(0.25);
  advance(0.05);
  EXPECT_NEAR(node->x, 3, 1e-6);
  node->stopTweens();
  tween(clock, node, 0.1)->to(Property::y, 6).repeat(2, true);
  advance(0.15);
  EXPECT_NEAR(node->y, 3, 1e-6);
  advance(0.1);
  EXPECT_EQ(node->y, 0);
}

TEST_F(ClockTest, ATweenWithoutLengthSetsItsEndInTheStepThatEndsItsDelay) {
  tween(clock, node, 0)->to(Property::x, 7).delay(0.1).onComplete(says("flip"));
  clock.delay(0.1, [&] { log += "check " + std::to_string(static_cast<int>(node->x)); });
  advance(0.5 / 6);
  EXPECT_EQ(node->x, 0);
  advance(0.1 / 6);
  EXPECT_EQ(log, "flip check 7");
}

TEST_F(ClockTest, WhenTheLaterTweenEndsTheEarlierOneShowsAgain) {
  tween(clock, node, 1)->fadeTo(0);
  tween(clock, node, 0.5)->fadeTo(1);
  advance(0.5);
  EXPECT_EQ(node->opacity, 1);
  advance(0.1);
  EXPECT_NEAR(node->opacity, 0.4, 1e-6);
}

TEST_F(ClockTest, PurgeInsideAnAdvanceSparesWhatIsAddedAfterIt) {
  const auto purge = [&] {
    clock.purge();
    clock.delay(0.1, says("new"));
  };
  const std::function<void(Tween&)> places[] = {[&](Tween& t) { t.onStart(purge); },
                                                [&](Tween& t) { t.onUpdate(purge); },
                                                [&](Tween& t) {
                                                  t.onUpdate([&] {
                                                    if (node->x == 5) purge();  // in its last step
                                                  });
                                                },
                                                [&](Tween& t) { t.onComplete(purge); }};
  for (const auto& place : places) {
    log.clear();
    node->x = 0;
    auto own = tween(clock, node, 0.1);
    own->to(Property::x, 5).onComplete(says("old"));
    place(*own);
    clock.delay(0.1, says("old"));
    tween(clock, node, 0.3)->onComplete(says("old"));
    own.reset();  // the clock alone holds the tween whose callback purges it
    advance(1);
    EXPECT_EQ(log, "new ");
  }
}

TEST_F(ClockTest, AHeldTweenWaitsWhileALaterOneRuns) {
  tween(clock, node, 0.2)->to(Property::x, 20).onComplete(says("held"));
  advance(0.1);
  clock.hold();
  tween(clock, node, 0.2)->to(Property::y, 20).onComplete(says("later"));
  advance(0.5);
  EXPECT_EQ(log, "later ");
  EXPECT_DOUBLE_EQ(node->x, 10);
  clock.release();
  advance(0.1);
  EXPECT_EQ(log, "later held ");
}

TEST_F(ClockTest, WhatMovesOverToAnotherClockLeavesTheFirstAndIsNotHeldAnyMore) {
  AnimationClock other;
  const auto move = tween(clock, node, 0.2);
  move->to(Property::x, 12);
  clock.hold();
  for (int twice = 0; twice < 2; ++twice) other.add(move);
  advance(0.1);
  EXPECT_EQ(node->x, 0);
  for (int step = 0; step < 6; ++step) other.advance();
  EXPECT_NEAR(node->x, 6, 1e-6);
  EXPECT_EQ(clock.size(), 0u);
  EXPECT_EQ(other.size(), 1u);
}

TEST_F(ClockTest, DisposingOfATargetEndsItsTweensSilently) {
  tween(clock, node, 0.2)->onComplete(says("never"));
  clock.delay(0.1, [&] { node->dispose(); });
  advance(1);
  EXPECT_EQ(log, "");
  EXPECT_EQ(clock.size(), 0u);
}

TEST_F(ClockTest, AClipKeepsItsRateOverManyRounds) {
  // 5 frames at 24 a second are 12 and a half steps.
  auto clip = make<Clip>(std::vector<PictureRef>(5, std::make_shared<Picture>()), 24);
  clock.add(*clip);
  advance(100);
  EXPECT_EQ(clip->frame(), 0);
  advance(0.125);
  EXPECT_EQ(clip->frame(), 3);

  clip->rewind();
  clip->setFrame(9);
  EXPECT_TRUE(clip->atLastFrame());
  clip->setFrame(-1);
  clip->loops = false;
  clip->onComplete = says("over");
  clip->play();
  advance(0.2);
  EXPECT_TRUE(clip->atLastFrame());
  EXPECT_EQ(log, "");
  advance(1);
  EXPECT_TRUE(clip->atLastFrame());
  EXPECT_EQ(log, "over ");
}

TEST_F(ClockTest, APathLeadsFromWhereItsTargetIsThroughItsPoints) {
  node->moveTo(10, 20);
  for (const bool isBent : {true, false}) {
    const auto flight = tween(clock, node, 0.2);
    flight->along((isBent ? Path::bent : Path::through)({{0, 0}}));
    advance(0.1);
    EXPECT_NEAR(node->x, 5, 1e-6) << isBent;
    EXPECT_NEAR(node->y, 10, 1e-6) << isBent;
    flight->stop();
    node->moveTo(10, 20);
  }
  node->moveTo(0, 0);
  tween(clock, node, 0.4)->along(Path::through({{10, 0}, {10, 10}, {20, 10}, {20, 0}}));
  advance(0.1);
  EXPECT_NEAR(node->x, 10, 1e-6);
  EXPECT_NEAR(node->y, 0, 1e-6);
  advance(0.2);
  EXPECT_NEAR(node->x, 20, 1e-6);
  EXPECT_NEAR(node->y, 10, 1e-6);
  advance(0.1);
  EXPECT_EQ(node->y, 0);
}

TEST_F(ClockTest, FlightsSlowDownUnlessToldOtherwise) {
  Clocks clocks;
  tween(clocks.path, node, 0.2)->to(Property::x, 16);
  tween(clocks.path, node, 0.2, Ease::linear)->to(Property::y, 16);
  for (int i = 0; i < 6; ++i) clocks.path.advance();
  EXPECT_DOUBLE_EQ(node->x, 12);
  EXPECT_DOUBLE_EQ(node->y, 8);
}

TEST(TimerTest, KeepsItsPaceOverManyTicks) {
  Timers timers;
  int ticks = 0;
  Timer timer(timers, 33, [&] { ++ticks; });
  timer.start();
  timers.advance();
  EXPECT_EQ(ticks, 0);
  for (int i = 1; i < 180; ++i) timers.advance();
  EXPECT_EQ(ticks, 90);  // 3 s
}

TEST(TimerTest, ANewStartBeginsAFullPeriodAndKeepsTheCount) {
  Timers timers;
  const auto advance = [&](int steps) {
    while (steps-- > 0) timers.advance();
  };
  Timer timer(
      timers, 100, [] {}, 2);
  timer.start();
  advance(9);
  timer.start();  // runs already
  EXPECT_EQ(timer.ticks(), 1);
  timer.stop();
  timer.start();
  advance(5);
  EXPECT_EQ(timer.ticks(), 1);
  timer.repeats = 3;
  advance(60);
  EXPECT_EQ(timer.ticks(), 3);
  EXPECT_FALSE(timer.isRunning());
}

TEST(TimerTest, ATickThatStopsItsTimerTakesNoneFromOthers) {
  Timers timers;
  std::string log;
  Timer once(timers, 100, [&](Timer& timer) {
    log += "once ";
    timer.stop();
  });
  Timer second(timers, 100, [&] { log += "second "; }), third(timers, 100, [&] { log += "third "; });
  for (Timer* timer : {&once, &second, &third}) timer->start();
  for (int i = 0; i < 12; ++i) timers.advance();
  EXPECT_EQ(log, "once second third second third ");
}

TEST(TimerTest, StopsAfterItsRepeatsAndMayBeDestroyedByItsTick) {
  Timers timers;
  std::string log;
  auto timer = std::make_unique<Timer>(
      timers, 100, [&] { log += "tick "; }, 2);
  timer->onComplete = [&] {
    log += "end";
    timer.reset();
  };
  timer->start();
  for (int i = 0; i < 60; ++i) timers.advance();
  EXPECT_EQ(log, "tick tick end");
}
}  // namespace

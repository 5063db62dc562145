#include "play/LevelRun.h"

#include <gtest/gtest.h>

#include "engine/Engine.h"
#include "engine/display/Quad.h"

namespace {
TEST(LevelRunTest, AnAnswerOfAnEarlierRunReachesNobody) {
  Engine engine;
  LevelRun& run = engine.wiring.bean<LevelRun>();
  engine.wiring.start();
  std::string log;
  auto says = [&](std::string text) { return [&log, text] { log += text + " "; }; };

  auto node = make<Quad>(1, 1);
  run.delay(engine.clocks.global, 0.1, says("delay"));
  run.tween(engine.clocks.global, node, 0.1)->onComplete(says("tween"));
  run.timer(100, says("timer"));
  // Work on a foreign clock that goes on, but whose answer was meant for this run.
  engine.clocks.global.delay(0.1, run.only(says("answer")));
  run.timer(50, [&](Timer&) {
    run.restart();  // from inside a tick: the timer that ticks is destroyed too
    log += "restart ";
  });
  for (int i = 0; i < 30; ++i) engine.step();
  EXPECT_EQ(log, "restart ");

  run.delay(engine.clocks.global, 0.1, run.only(says("new")));
  for (int i = 0; i < 30; ++i) engine.step();
  EXPECT_EQ(log, "restart new ");
}
}  // namespace

#include "engine/ui/ScrollContainer.h"

#include <gtest/gtest.h>

#include "engine/Engine.h"
#include "engine/display/Quad.h"
#include "hand/Finger.h"

namespace {

// A land of 3000 x 900 behind a window of 1000 x 700, with a thing that can be pressed at 500, 300.
struct ScrollTest : testing::Test {
  Engine engine;
  Finger finger{engine};
  ScrollContainer& scroll = engine.stage->add<ScrollContainer>(1000, 700);
  DisplayObject& thing = addThing();
  int rests = 0;

  ScrollTest() {
    scroll.setContentSize(3000, 900);
    scroll.on(ControlEvent::SCROLL_COMPLETE, this, [this] { ++rests; });
  }
  DisplayObject& addThing() {
    scroll.content().add<Quad>(3000, 900);
    auto& made = scroll.content().add<Quad>(100, 100);
    made.moveTo(450, 250);
    return made;
  }
  double x() { return scroll.scrollPosition().x; }
};

TEST_F(ScrollTest, GlidesOnSlowsDownAndRests) {
  finger.drag({800, 300}, {500, 300}, 0.2);
  const double released = x();
  EXPECT_NEAR(released, 300, 10) << "the land follows the finger";
  double last = released, step = 1e9;
  while (scroll.isScrolling()) {
    engine.step();
    if (!scroll.isScrolling()) break;
    EXPECT_LE(x() - last, step + 1e-9);
    step = x() - last;
    last = x();
  }
  EXPECT_GT(x(), released + 200);
  EXPECT_LT(x(), released + 1500);
  EXPECT_EQ(rests, 1);
}

TEST_F(ScrollTest, StopsWhereAFingerStopsItAndWhereOneHasRested) {
  finger.drag({800, 300}, {500, 300}, 0.2);
  finger.wait(0.1);
  const double caught = x();
  finger.press({500, 300});
  EXPECT_TRUE(scroll.hasCaught());
  finger.wait(0.5);
  finger.lift();
  finger.wait(0.5);
  EXPECT_NEAR(x(), caught, 0.5);

  finger.press({500, 300});
  EXPECT_FALSE(scroll.hasCaught());
  finger.moveTo({400, 300}, 0.1);
  finger.wait(0.3);  // then thinks
  const double held = x();
  finger.lift();
  finger.wait(1);
  EXPECT_NEAR(x(), held, 0.5);
}

TEST_F(ScrollTest, NeverLeavesItsEdges) {
  for (const auto& [from, to] : {std::pair(Point{100, 100}, Point{900, 600}), {{900, 600}, {100, 100}}})
    for (int i = 0; i < 8; ++i) {
      finger.press(from);
      finger.moveTo(to, 0.05);
      finger.lift();
      for (int steps = 0; steps < 60; ++steps) {
        engine.step();
        const Point now = scroll.scrollPosition();
        ASSERT_TRUE(now.x >= 0 && now.x <= 2000 && now.y >= 0 && now.y <= 200) << now.x << ' ' << now.y;
      }
    }
  finger.wait(5);
  EXPECT_EQ(scroll.scrollPosition(), (Point{2000, 200}));
}

TEST_F(ScrollTest, WhatIsPressedLosesTheFingerBeyondTheReachOfATap) {
  std::vector<Point> ends;
  thing.on(DisplayEvent::TOUCH, this, [&](const Touch& touch) {
    if (touch.phase == Touch::Phase::ended) ends.push_back(touch.place);
  });
  finger.drag({500, 300}, {564, 364}, 0.1);
  ASSERT_EQ(ends.size(), 1u);
  EXPECT_EQ(ends.back(), (Point{564, 364}));
  scroll.stop();
  scroll.setScrollPosition({});
  finger.press({500, 300});
  finger.moveTo({435, 300}, 0.1);
  ASSERT_EQ(ends.size(), 2u) << "at once, not when the finger leaves";
  EXPECT_LT(ends.back().x, -1000);
  finger.moveTo({300, 300}, 0.1);
  EXPECT_NEAR(x(), 200, 10) << "and the land goes on following";
  finger.lift();
  EXPECT_EQ(ends.size(), 2u);
}

TEST_F(ScrollTest, IsLedToAPlaceAsFarAsThereIsLand) {
  scroll.scrollTo({2500, 0}, 0.5);
  EXPECT_TRUE(scroll.isScrolling());
  finger.wait(0.3);
  EXPECT_LT(x(), 1990) << "it takes its time, however short the way is";
  finger.wait(0.2);
  EXPECT_FALSE(scroll.isScrolling());
  EXPECT_EQ(x(), 2000);
  EXPECT_EQ(rests, 1);
}

}  // namespace

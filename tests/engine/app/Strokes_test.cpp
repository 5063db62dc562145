#include "engine/app/Strokes.h"

#include <gtest/gtest.h>

#include "engine/display/Texture.h"

namespace {
// A ground over all of the stage, and what a case lays on it. All comes from one page, so it is one batch.
struct StrokesTest : testing::Test {
  Canvas canvas{{0, 0, 1024, 768}};
  Picture page = Picture::whole(std::make_shared<Texture>(1, 1, nullptr), 1, 1);

  void put(double size, double x, double y, double opacity = 1, bool isTurned = false) {
    const Matrix upright{size, 0, 0, size, x, y}, turned{size, 1, -1, size, x, y};
    canvas.picture(page, {isTurned ? turned : upright, opacity});
  }
  // As "12 waits 3": so many quads in each, with a * where all have one colour, and what is drawn apart.
  std::string strokes() {
    Strokes cut(canvas, canvas.stage());
    std::string text;
    for (const Canvas::Batch& batch : canvas.batches())
      for (const Strokes::Stroke& stroke : cut.of(batch))
        text += (text.empty() ? "" : " ") + std::string(stroke.isApart ? "waits " : "") +
                std::to_string(stroke.count) + (stroke.hasOneColor ? "*" : "");
    return text;
  }
};

TEST_F(StrokesTest, WhatIsLargeIsDrawnColourByColourAndSparksTogether) {
  for (const double opacity : {1.0, 1.0, 0.5}) put(200, 0, 0, opacity);
  for (int spark = 0; spark < 10; ++spark) put(9, 500, 9 * spark, 0.1 * spark + 0.05);
  put(200, 300, 0, 0.5);
  EXPECT_EQ(strokes(), "2* 1* 10 1*");
}

TEST_F(StrokesTest, NoCallIsSoLongThatItWouldBeCut) {
  for (int tile = 0; tile < 400; ++tile) put(50, 50 * (tile % 20), 30 * (tile / 20));
  EXPECT_EQ(strokes(), "170* 170* 60*");
}

TEST_F(StrokesTest, TurnedOnesWaitUntilALargeGroundIsDrawn) {
  put(1024, 0, 0);
  put(20, 500, 500, 1, true);
  EXPECT_EQ(strokes(), "2*") << "not for one leaf";
  put(400, 100, 100, 1, true);
  EXPECT_EQ(strokes(), "2* waits 1*");
  put(400, 600, 100);
  EXPECT_EQ(strokes(), "2* waits 2*") << "beside it";
  put(400, 150, 100);
  EXPECT_EQ(strokes(), "2* waits 2* waits 1*") << "on it";
}
}  // namespace

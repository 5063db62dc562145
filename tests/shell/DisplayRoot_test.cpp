#include "shell/DisplayRoot.h"

#include <gtest/gtest.h>

#include "engine/Engine.h"
#include "engine/display/Quad.h"

namespace {

TEST(DisplayRoot, AModalPopUpKeepsTouchesFromTheScreenUntilItIsGone) {
  Engine engine;
  auto& root = engine.stage->add<DisplayRoot>();
  const auto tap = [&] {
    engine.stage->touch(Touch::Phase::began, {10, 10});
    engine.stage->touch(Touch::Phase::ended, {10, 10});
  };
  int touches = 0;
  root.add<Quad>(1024, 768).on(DisplayEvent::TOUCH, this, [&] { ++touches; });

  const auto panel = make<Quad>(200, 100);
  root.addPopUp(panel, {.modal = true, .centred = true});
  EXPECT_EQ(panel->toStage({0, 0}), (Point{412, 334}));
  tap();
  EXPECT_EQ(touches, 0);

  root.removePopUp(*panel);
  tap();
  EXPECT_EQ(touches, 2);
  EXPECT_EQ(root.size(), 1u) << "the blocker is still there";

  root.addPopUp(panel, {.modal = false});
  tap();
  EXPECT_EQ(touches, 4);
}

}  // namespace

#include "shell/DisplayRoot.h"

#include "GameWorld.h"
#include "engine/display/Quad.h"

namespace {

TEST(DisplayRoot, AModalPopUpKeepsTouchesFromTheScreenUntilItIsGone) {
  GameWorld world;
  DisplayRoot& root = *world.game().root;
  int touches = 0;
  root.add<Quad>(1024, 768).on(DisplayEvent::TOUCH, this, [&] { ++touches; });

  const auto panel = make<Quad>(200, 100);
  root.addPopUp(panel, {.modal = true, .centred = true});
  EXPECT_EQ(panel->toStage({0, 0}), (Point{412, 334}));
  world.tap(10, 10);
  EXPECT_EQ(touches, 0);

  root.removePopUp(*panel);
  world.tap(10, 10);
  EXPECT_EQ(touches, 2);
  EXPECT_EQ(root.size(), 1u);

  root.addPopUp(panel, {.modal = false});
  world.tap(10, 10);
  EXPECT_EQ(touches, 4);
  root.removePopUp(*panel);
}

}  // namespace

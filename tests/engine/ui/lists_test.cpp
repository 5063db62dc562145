#include "UiWorld.h"
#include "engine/display/Quad.h"
#include "engine/ui/Button.h"
#include "engine/ui/Callout.h"
#include "engine/ui/Meter.h"
#include "engine/ui/PagedGrid.h"
#include "engine/ui/RowList.h"

namespace {

struct PagedGridTest : UiWorld {
  PagedGrid& grid = stage->add<PagedGrid>(engine.clocks.global,
                                          PagedGrid::Layout{.columns = 2,
                                                            .rows = 2,
                                                            .cellWidth = 100,
                                                            .cellHeight = 80,
                                                            .gapX = 20,
                                                            .gapY = 10,
                                                            .width = 300,
                                                            .height = 170,
                                                            .dotsY = 200},
                                          PageDots::Look{pictureOf(24, 24), pictureOf(24, 24), 10});
  int pressed = 0;

  void fill(int items) {
    for (int i = 0; i < items; ++i) {
      auto item = make<Button>(Button::Look{.up = pictureOf(100, 80)});
      item->on(ControlEvent::TRIGGERED, this, [this] { ++pressed; });
      grid.addItem(item);
    }
  }
  Point placeOf(int item) { return grid.items()[item]->toStage({0, 0}); }
};

TEST_F(PagedGridTest, FillsPagesRowByRow) {
  fill(9);
  EXPECT_EQ(grid.pages(), 3);
  EXPECT_EQ(placeOf(0), (Point{40, 0}));
  EXPECT_EQ(placeOf(3), (Point{160, 90}));
  EXPECT_EQ(placeOf(4), (Point{340, 0}));
  tap(150, 200);  // the middle dot
  EXPECT_EQ(grid.page(), 1);
  advance(31);
  EXPECT_EQ(placeOf(4), (Point{40, 0}));
}

TEST_F(PagedGridTest, FollowsTheFingerAndComesToRestOnAPage) {
  fill(9);
  struct Case {
    Point from, to;
    int moves, rest;  // steps that the finger stays before it lets go
    int page, pressed;
  } const cases[] = {
      {{60, 40}, {60, 40}, 1, 0, 0, 1},     // a tap
      {{60, 40}, {70, 40}, 5, 0, 0, 1},     // a trembling one
      {{200, 40}, {80, 40}, 60, 9, 0, 0},   // less than half the way, and held: back, and no press
      {{280, 40}, {80, 40}, 60, 9, 1, 0},   // more than half the way
      {{200, 40}, {130, 40}, 4, 2, 1, 0},   // a jerk
      {{100, 40}, {170, 40}, 4, 0, 0, 0},   // nothing comes before the first page
      {{200, 185}, {130, 185}, 4, 0, 0, 0}  // not on the pages
  };
  for (const Case& c : cases) {
    grid.showPage(0);
    advance(31);
    pressed = 0;
    drag(c.from, c.to, c.moves);
    advance(c.rest);
    stage->touch(Touch::Phase::ended, c.to);
    EXPECT_EQ(grid.page(), c.page) << c.from.x << " to " << c.to.x;
    EXPECT_EQ(pressed, c.pressed) << c.from.x << " to " << c.to.x;
  }
  fill(0);
  drag({100, 40}, {300, 40}, 60);
  EXPECT_GT(placeOf(0).x, 40) << "the first page gives way a little";
  EXPECT_LT(placeOf(0).x, 140);
}

using ControlTest = UiWorld;

TEST_F(ControlTest, ACalloutShowsWhileAFingerRestsOnItsNode) {
  auto& node = stage->add<Quad>(50, 50);
  std::weak_ptr<Callout> shown;
  auto side = Callout::Side::above;
  showWhilePressed(node, {25, 10}, [&] {
    auto callout =
        make<Callout>(Callout::Look{.ground = pictureOf(150, 100),
                                    .middle = {20, 40, 110, 40},
                                    .arrow = side == Callout::Side::above ? pictureOf(30, 24) : nullptr,
                                    .arrowOverlap = 8,
                                    .leastWidth = 100,
                                    .leastHeight = 60,
                                    .padding = 5},
                      side);
    callout->content.add<Quad>(190, 60);
    shown = callout;
    return callout;
  });
  struct Case {
    Callout::Side side;
    Point node, expected;
  } const cases[] = {
      {Callout::Side::above, {500, 400}, {425, 324}},  // its tip on the place
      {Callout::Side::above, {980, 400}, {824, 324}},  // kept on the stage
      {Callout::Side::above, {500, 20}, {425, 0}},     {Callout::Side::beside, {500, 400}, {550, 390}},
      {Callout::Side::beside, {900, 400}, {700, 390}},
  };
  for (const Case& c : cases) {
    side = c.side;
    node.moveTo(c.node.x, c.node.y);
    stage->touch(Touch::Phase::began, {c.node.x + 5, c.node.y + 5});
    ASSERT_FALSE(shown.expired());
    EXPECT_EQ((Point{shown.lock()->x, shown.lock()->y}), c.expected) << c.node.x;
    stage->touch(Touch::Phase::moved, {0, 0});
    EXPECT_FALSE(shown.expired());
    stage->touch(Touch::Phase::ended, {0, 0});
    EXPECT_TRUE(shown.expired());
  }
  stage->touch(Touch::Phase::began, {905, 405});
  node.dispose();
  EXPECT_TRUE(shown.expired()) << "it tells of something that has gone";
}

TEST_F(ControlTest, AMeterIsNeverQuiteEmptyNorTooFull) {
  Meter meter({.trough = pictureOf(60, 15), .liquid = pictureOf(30, 15), .width = 172, .height = 15});
  for (const auto& [share, width] : {std::pair{0.0, 3.0}, {-1.0, 3.0}, {0.5, 87.5}, {1.2, 172.0}}) {
    meter.setShare(share);
    EXPECT_DOUBLE_EQ(meter.child(1).width(), width) << share;
  }
}

TEST_F(ControlTest, AListTellsWhichRowWasTapped) {
  auto& list = stage->add<RowList>(RowList::Look{.width = 200, .height = 100, .rowHeight = 50}, fonts);
  std::string log;
  list.on(ControlEvent::CHOSEN, this, [&](int row) { log += std::to_string(row) + " "; });
  list.setRows({"one", "two", "three"});
  list.select(1);
  EXPECT_EQ(log, "");
  tap(20, 20);
  tap(20, 70);
  tap(20, 120);  // the third one has no room
  drag({20, 20}, {20, 70}, 2);
  stage->touch(Touch::Phase::ended, {20, 70});
  EXPECT_EQ(log, "0 1 ");
  EXPECT_EQ(list.selected(), 1) << "whoever hears it decides";
  list.setRows({"one"});
  EXPECT_EQ(list.selected(), -1);
  tap(20, 70);
  EXPECT_EQ(log, "0 1 ");
}

}  // namespace

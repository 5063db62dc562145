#include <gtest/gtest.h>

#include "engine/Engine.h"
#include "engine/display/Quad.h"
#include "engine/display/View.h"

namespace {
struct DisplayTest : testing::Test {
  int before = DisplayObject::alive();
  std::unique_ptr<Engine> engine = std::make_unique<Engine>();
  Stage& stage = *engine->stage;
  std::string log;

  ~DisplayTest() override {
    engine.reset();
    EXPECT_EQ(DisplayObject::alive(), before) << "display nodes are left over";
  }
};

TEST_F(DisplayTest, ScaleAndRotationTurnAboutThePivot) {
  auto& box = stage.add<DisplayContainer>();
  box.moveTo(100, 50);
  auto& quad = box.add<Quad>(20, 10);
  quad.centerPivot();
  EXPECT_EQ(quad.toStage({0, 0}), (Point{100, 50}));
  quad.rotation = 90;
  EXPECT_NEAR(quad.width(), 10, 1e-9);
  EXPECT_NEAR(quad.toStage({0, 0}).x, 115, 1e-9);
  quad.setScale(-2);
  EXPECT_NEAR(quad.boundsIn(nullptr).y, 35, 1e-9);
  EXPECT_NEAR(quad.fromStage(quad.toStage({3, 4})).x, 3, 1e-9);
}

TEST_F(DisplayTest, ATouchGoesToTheTopmostTouchableNodeAndStaysThere) {
  auto& below = stage.add<Quad>(100, 100);
  auto& cover = stage.add<DisplayContainer>();
  const auto shared = make<Quad>(100, 100);
  Quad& above = *shared;
  cover.addChild(shared);
  above.opacity = 0;  // unseen, and still in the way
  below.on(DisplayEvent::TOUCH, this, [&](const Touch&) { log += "below "; });
  above.on(DisplayEvent::TOUCH, this, [&](const Touch& touch) {
    log += touch.phase == Touch::Phase::ended ? "end " : "above ";
    if (touch.phase == Touch::Phase::moved) above.removeFromParent();  // the touch must survive this
  });
  stage.touch(Touch::Phase::began, {10, 10});
  stage.touch(Touch::Phase::moved, {500, 500});
  stage.touch(Touch::Phase::ended, {500, 500});
  EXPECT_EQ(log, "above above end ");
  stage.addChild(shared);
  cover.touchable = above.touchable = false;
  stage.touch(Touch::Phase::began, {99.9, 10});
  stage.touch(Touch::Phase::ended, {99.9, 10});
  stage.touch(Touch::Phase::began, {100, 10});  // the right edge is outside
  below.x = 1000;
  stage.touch(Touch::Phase::began, {1030, 10});  // so is that of the stage
  EXPECT_EQ(log, "above above end below below ");
}

TEST_F(DisplayTest, WhatIsHiddenOrCutOffTakesNoTouches) {
  stage.add<Quad>(100, 100).on(DisplayEvent::TOUCH, this, [&] { log += "below "; });
  auto& above = stage.add<DisplayContainer>();
  above.add<Quad>(100, 100).on(DisplayEvent::TOUCH, this, [&] { log += "above "; });
  above.clip = Rectangle{50, 0, 50, 100};
  stage.touch(Touch::Phase::began, {40, 10});
  stage.touch(Touch::Phase::ended, {40, 10});
  stage.touch(Touch::Phase::began, {60, 10});
  stage.touch(Touch::Phase::ended, {60, 10});
  above.visible = false;
  stage.touch(Touch::Phase::began, {60, 10});
  EXPECT_EQ(log, "below below above above below ");
}

TEST_F(DisplayTest, ANewTouchEndsAForgottenOneAndSendsAKeyboardAway) {
  auto& entry = stage.add<Quad>(100, 100);
  stage.add<Quad>(100, 100).x = 100;
  entry.on(DisplayEvent::TOUCH, this,
           [&](const Touch& touch) { log += touch.phase == Touch::Phase::ended ? "end " : "begin "; });
  stage.setFocus(&entry);
  stage.touch(Touch::Phase::began, {10, 10});
  EXPECT_EQ(stage.focus(), &entry);
  stage.touch(Touch::Phase::began, {110, 10});
  EXPECT_EQ(log, "begin end ");
  EXPECT_EQ(stage.focus(), &entry);
  stage.touchEndsTyping = true;
  stage.touch(Touch::Phase::began, {110, 10});
  EXPECT_EQ(stage.focus(), nullptr);
}

TEST_F(DisplayTest, ANodeThatHoldsItselfIsRefused) {
  auto& outer = stage.add<DisplayContainer>();
  auto& inner = outer.add<DisplayContainer>();
  EXPECT_THROW(inner.addChild(outer.shared_from_this()), std::logic_error);
  EXPECT_EQ(inner.parent(), &outer);
}

TEST_F(DisplayTest, WhatHasEndedAlreadyMayEndAgain) {
  auto& parent = stage.add<DisplayContainer>();
  auto& leaving = parent.add<Quad>(1, 1);
  parent.add<Quad>(1, 1);
  leaving.on(DisplayEvent::REMOVED_FROM_STAGE, this, [&] { leaving.removeFromParent(); });
  parent.removeChild(leaving);
  EXPECT_EQ(parent.size(), 1u);

  const auto disposed = make<Quad>(1, 1);
  disposed->dispose();
  parent.addChild(disposed);
  parent.dispose();
  EXPECT_EQ(stage.size(), 0u);

  const auto orphan = make<Quad>(1, 1);
  make<DisplayContainer>()->addChild(orphan);
  EXPECT_EQ(orphan->parent(), nullptr);
}

TEST_F(DisplayTest, StepListenersRunOnStageAndMayRemoveThemselves) {
  auto& node = stage.add<Quad>(1, 1);
  int steps = 0;
  node.on(DisplayEvent::STEP, this, [&] { log += "replaced"; });
  node.on(DisplayEvent::STEP, this, [&] {
    if (++steps == 2) node.off(DisplayEvent::STEP, this);
  });
  for (int i = 0; i < 5; ++i) engine->step();
  EXPECT_EQ(steps, 2);
  EXPECT_EQ(log, "");
}

TEST_F(DisplayTest, AHandlerMayDisposeOfItsNodeItsParentAndItsSiblings) {
  std::vector<std::shared_ptr<DisplayContainer>> nodes;
  for (int i = 0; i < 4; ++i) {
    auto& node = *nodes.emplace_back(make<DisplayContainer>());
    stage.addChild(nodes.back());
    node.add<Quad>(10, 10);
    node.on(DisplayEvent::STEP, this, [&, i] {
      log += std::to_string(i);
      if (i == 1) nodes[1]->dispose(), nodes[2]->dispose();
    });
  }
  engine->step();
  engine->step();
  EXPECT_EQ(log, "01303");

  log.clear();
  nodes[3]->child(0).on(DisplayEvent::TOUCH, this, [&](const Touch& touch) {
    if (touch.phase == Touch::Phase::ended) return void(log += "ended");
    log += "began ";
    nodes[3]->dispose();
  });
  nodes[3]->on(DisplayEvent::REMOVED_FROM_STAGE, this, [&] { nodes[0]->dispose(); });
  stage.touch(Touch::Phase::began, {1, 1});
  EXPECT_EQ(stage.size(), 0u);
  nodes.clear();
  stage.touch(Touch::Phase::ended, {1, 1});
  EXPECT_EQ(log, "began ended");
}

inline constexpr EventType<int> PING{"ping"};

struct Sheet : View {
  std::string* log;
  explicit Sheet(std::string* l) : log(l) {}
  void wire(Wiring& wiring) override { wiring.on(PING, this, &Sheet::ping); }
  void postConstruct() override { *log += "construct "; }
  void preDestroy() override { *log += "destroy "; }
  void ping(int value) { *log += "panel" + std::to_string(value) + " "; }
  void addedToStage() override { *log += "stage "; }
};
struct SheetMediator : Bean {
  std::string* log = nullptr;
  void wire(Wiring& wiring) override {
    wiring.inject(log);
    wiring.view(this, &SheetMediator::added, &SheetMediator::removed);
    wiring.on(PING, this, &SheetMediator::ping);
  }
  void added(Sheet&) { *log += "added "; }
  void removed(Sheet& panel) { *log += panel.parent() ? "removed " : "too late "; }
  void ping() { *log += "bean "; }
};
struct PingCommand : Command<int> {
  std::string* log = nullptr;
  void wire(Wiring& wiring) override { wiring.inject(log); }
  void execute(const int& value) override { *log += "command" + std::to_string(value) + " "; }
};

TEST_F(DisplayTest, AViewIsWiredThenHandedToItsMediator) {
  engine->wiring.provide(log);
  engine->wiring.bean<SheetMediator>();
  engine->wiring.command<PingCommand>(PING);
  engine->wiring.start();
  auto panel = make<Sheet>(&log);
  stage.addChild(panel);
  EXPECT_EQ(log, "construct added stage ");
  log.clear();
  panel->add<Quad>(1, 1).bubble(PING, 7);  // beans, the command, then display objects
  EXPECT_EQ(log, "bean command7 panel7 ");
  log.clear();
  panel->removeFromParent();
  panel->child(0).bubble(PING, 8);  // off the stage it reaches nobody
  EXPECT_EQ(log, "removed destroy ");
}

struct Needy : Bean {
  SheetMediator* missing = nullptr;
  void wire(Wiring& wiring) override { wiring.inject(missing); }
};

TEST(WiringTest, AFaultStopsTheStartAndNamesTheCulprit) {
  auto faultOf = [](auto set) -> std::string {
    std::string log;
    Container container;
    try {
      container.provide(log);
      set(container);
      container.start();
    } catch (const WiringFault& fault) {
      return fault.what();
    }
    return "";
  };
  const std::string missing = faultOf([](Container& c) { c.bean<Needy>(); });
  EXPECT_TRUE(missing.find("SheetMediator") < missing.find("Needy") && missing.ends_with("Needy")) << missing;
  EXPECT_NE(faultOf([](Container& c) {
              c.command<PingCommand>(PING);
              c.command<PingCommand>(PING);
            }).find("\"ping\" is mapped to two commands"),
            std::string::npos);
  EXPECT_NE(faultOf([](Container& c) {
              c.events().once(PING, [] {});
              c.events().once(EventType<std::string>{"ping"}, [] {});
            }).find("\"ping\" is declared with two payloads"),
            std::string::npos);
}

TEST(WiringTest, AnEventNamedByAFileCarriesItsTextConverted) {
  Dispatcher events;
  std::string log;
  events.add(Dispatcher::Group::bean, PING, &log,
             makeHandler<int>([&](int value) { log += std::to_string(value); }));
  events.sendNamed("ping", "42 gems");
  events.sendNamed("ping", "no number");
  events.sendNamed("unheard of", "1");
  events.add(Dispatcher::Group::bean, EventType<Point>{"place"}, &log,
             makeHandler<Point>([&] { log += "place"; }));
  events.sendNamed("place", "1");  // no text becomes one
  EXPECT_EQ(log, "42");
}

TEST(WiringTest, HandlersMayComeAndGoWhileAnEventIsSent) {
  Dispatcher events;
  std::string log;
  using Group = Dispatcher::Group;
  auto add = [&](const char* name, const void* owner, std::function<void()> act, Group group = Group::bean) {
    events.add(group, PING, owner, [&log, name, act](const Event&) {
      log += name;
      act();
    });
  };
  int a, b, c, view;
  add("a", &a, [&] {
    events.remove(&b);
    if (log != "a") return;
    add("c", &c, [] {});
    add(
        "view", &view, [] {}, Group::display);
  });
  add("b", &b, [] {});
  events.once(PING, [&](int value) {
    log += "once";
    if (value == 1) events.send(PING, 2);
  });
  events.send(PING, 1);
  EXPECT_EQ(log, "aonceacview");
}
}  // namespace

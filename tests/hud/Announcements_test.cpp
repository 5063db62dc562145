#include "HudWorld.h"
#include "board/GameBoardModel.h"
#include "hud/LevelGoal.h"
#include "play/LevelRun.h"
#include "words/LevelElement.h"
#include "words/ViewStateEvent.h"

namespace {

// When an announcement hands over, in seconds, and whether a pause holds it.
TEST(Announcements, HandOverWhenTheirWordsHaveGone) {
  struct Case {
    const char* name;
    std::function<void(GameWorld&)> start;
    const char* end;
    double seconds;
    bool waitsForPlay;
  } const cases[] = {
      {"level number", [](auto& w) { w.send(GameEvent::SHOW_LEVEL_NUMBER, 175); },
       "animateTilesAndGameFrameBezel", 1.93, false},
      {"begin", [](auto& w) { w.send(GameEvent::SHOW_BEGIN_MESSAGE); }, "beginMessageComplete", 1.33, true},
      {"its music", [](auto& w) { w.send(GameEvent::SHOW_BEGIN_MESSAGE); }, "playGameLoopSong", 1.33, true},
      {"its surge", [](auto& w) { w.send(GameEvent::SHOW_BEGIN_MESSAGE); }, "animateSurgePoolGridSurge", 0,
       false},
      {"out of moves", [](auto& w) { w.send(GameEvent::OUT_OF_MOVES); }, "viewstate/viewAnimationComplete",
       1.0, false},
      {"out of turns", [](auto& w) { w.send(ViewStateEvent::OUT_OF_TURNS); },
       "viewstate/viewAnimationComplete", 2.43, false},
      {"its turns", [](auto& w) { w.send(ViewStateEvent::OUT_OF_TURNS); }, "animateTurnModeTextFliesOut",
       2.16, false},
      {"out of time", [](auto& w) { w.send(ViewStateEvent::OUT_OF_TIME); }, "viewstate/viewAnimationComplete",
       2.46, true},
      {"quest failed", [](auto& w) { w.send(GameEvent::SHOW_QUEST_FAILED); },
       "viewstate/viewAnimationComplete", 2.43, false},
      {"complete", [](auto& w) { w.send(GameEvent::SHOW_LEVEL_COMPLETE); }, "viewstate/viewAnimationComplete",
       1.5, true},
      {"quest complete", [](auto& w) { w.send(GameEvent::SHOW_QUEST_COMPLETE); },
       "viewstate/viewAnimationComplete", 1.5, true},
  };
  for (const bool paused : {false, true})
    for (const Case& c : cases) {
      HudWorld world;
      world.send(GameEvent::LOOP_CYCLE_START);
      if (paused) world.send(GameEvent::LOOP_CYCLE_PAUSE);
      world.events.clear();
      c.start(world);
      const long start = world.engine().steps();
      const bool ended = world.advanceUntil([&] { return world.count(c.end) > 0; }, 5);
      EXPECT_EQ(ended, !(paused && c.waitsForPlay)) << c.name;
      if (!ended) continue;
      const double seconds = static_cast<double>(world.engine().steps() - start) / stepsPerSecond;
      EXPECT_NEAR(seconds, c.seconds, 0.04) << c.name;
    }
}

TEST(Announcements, OneThatTheLevelsEndOvertakesIsSilent) {
  HudWorld world;
  world.send(GameEvent::SHOW_LEVEL_NUMBER, 3);
  world.advance(1);
  world.get<LevelRun>().restart();
  world.advance(3);
  EXPECT_EQ(world.count("animateTilesAndGameFrameBezel"), 0);
}

TEST(Announcements, EndThePraiseThatWouldLieAcrossThem) {
  HudWorld world;
  world.send(GameEvent::LOOP_CYCLE_START);
  const auto praise = make<DisplayContainer>();
  world.stage().addChild(praise);
  world.get<GameBoardModel>().textApproval = praise;
  world.send(ViewStateEvent::OUT_OF_TURNS);
  world.advance(0.3);
  EXPECT_EQ(praise->parent(), nullptr);
}

TEST(LevelGoal, IsToldInOneSentenceAndALimit) {
  const std::pair<const char*, const char*> cases[] = {
      {R"(<l pmode="score" goal="50000" lmode="turn" turns="25"/>)", "Score 50,000 Points\n in 25 turns"},
      {R"(<l pmode="score" goal="600" lmode="time" sec="90"/>)", "Score 600 Points\n in 1.5 minutes"},
      {R"(<l pmode="score" lmode="time" sec="60"/>)", "Score 0 Points\n in 1 minutes"},
      {R"(<l pmode="consume" lmode="turn" turns="1"><gl><g type="tile" idx="1"/><g type="tile" idx="0"/></gl></l>)",
       "Smelt 1 Gold Tile\n in 1 turns"},
      {R"(<l pmode="compose" compose="2,0,,3" lmode="turn" turns="9"/>)", "Fashion 2 Gemstones\n in 9 turns"},
      {R"(<l pmode="composeseries" compose="4" lmode="turn" turns="9"/>)",
       "Fashion 1 Runestone\n in 9 turns"},
      {R"(<l pmode="collect" collect="3,0,-1,2" lmode="turn" turns="9"/>)", "Collect 5 Items\n in 9 turns"},
      {R"(<l pmode="assemble" lmode="turn" turns="9"><g type="multi" pf="HAMMER" f="2"/></l>)",
       "Forge a Surge Hammer Talisman\n in 9 turns"},
      {R"(<l pmode="assemble" lmode="turn" turns="9"><g type="multi" pf="AXE" f="2"/></l>)",
       "Forge an Axe Talisman\n in 9 turns"},
      {R"(<l pmode="assemble" lmode="turn" turns="9"><g type="multi" pf="EARRINGS" f="2"/></l>)",
       "Forge Earrings Talisman\n in 9 turns"},
      {R"(<l pmode="boss" lmode="turn" turns="9"/>)", "Defeat the Boss\n in 9 turns"},
  };
  for (auto [xml, text] : cases) {
    pugi::xml_document document;
    ASSERT_TRUE(document.load_string(xml));
    EXPECT_EQ(goalOf(LevelElement(document.first_child(), document.first_child())).text, text);
  }
}

}  // namespace

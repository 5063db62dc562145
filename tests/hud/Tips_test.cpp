#include <pugixml.hpp>
#include <set>

#include "HudWorld.h"
#include "board/GameStateController.h"
#include "engine/assets/Assets.h"
#include "hud/MessagingController.h"
#include "hud/TipsMediator.h"
#include "words/BoardState.h"
#include "words/GameStateEvent.h"
#include "words/MessagingEvent.h"
#include "words/StatsEvent.h"

namespace {

// A player who wants tips, in a level whose begin is about to be announced.
struct TipsWorld : HudWorld {
  TipsWorld() {
    send(GameEvent::ADD_VIEW, make<TipsView>());
    record().messagingSystemActive = true;
  }
  bool tipShows() { return get<MessagingController>().tipOnScreen(); }
  void begin() { send(GameStateEvent::BEGIN_MESSAGE_COMPLETE); }
  void ready() { send(GameStateEvent::SET_CURRENT_STATE, BoardState::GAMEBOARD_READY); }
  void read() {  // the tip on the screen, to its end
    advance(1.2);
    tapButton("OKAY");
    advance(1);
  }
  // The board is the player's, or on its way there.
  bool boardOpens() {
    return get<GameStateController>().isState(BoardState::GAMEBOARD_READY) || count("affectAboveCommand") > 0;
  }
};

TEST(Tips, BeginALevelThatIsNewToThePlayerAndTheBoardAlwaysOpens) {
  const struct {
    const char* when;
    void (*given)(PlayerDataVO&);
    bool shows;
  } cases[] = {
      {"the level is new", [](PlayerDataVO&) {}, true},
      {"tips are off", [](PlayerDataVO& record) { record.messagingSystemActive = false; }, false},
      {"it is night", [](PlayerDataVO& record) { record.isNightTime = true; }, false},
      {"the level was won", [](PlayerDataVO& record) { record.levelStats = {{.level = 1, .rating = 1}}; },
       false},
      {"it was won by night only",
       [](PlayerDataVO& record) { record.levelStats = {{.level = 1, .ratingNight = 1}}; }, true},
      {"others were reached already", [](PlayerDataVO& record) { record.playerHighestLevel = 3; }, false},
      {"a move was made", [](PlayerDataVO& record) { record.boardInProgress = true; }, false},
      {"it has nothing new",
       [](PlayerDataVO& record) { record.playerLevel = record.playerHighestLevel = 10; }, false},
  };
  for (const auto& [when, given, shows] : cases) {
    SCOPED_TRACE(when);
    TipsWorld world;
    given(world.record());
    world.begin();
    EXPECT_EQ(world.tipShows(), shows);
    EXPECT_EQ(world.boardOpens(), !shows);
    if (shows) world.read();
    EXPECT_TRUE(world.boardOpens());
    EXPECT_EQ(world.count("currentTipRemoved"), shows);
    EXPECT_FALSE(world.sees("Show Tips"));
  }
}

TEST(Tips, TellOfAFirstTimeOnceAndWhenTheBoardHasComeToRest) {
  TipsWorld world;
  world.record().playerLevel = world.record().playerHighestLevel = 10;
  world.begin();
  for (int time = 0; time < 2; ++time) world.send(StatsEvent::DAREZIDO);
  EXPECT_FALSE(world.tipShows());
  world.ready();
  ASSERT_TRUE(world.tipShows());
  EXPECT_TRUE(world.record().messagingDarezido);
  world.read();
  EXPECT_TRUE(world.get<GameStateController>().isState(BoardState::GAMEBOARD_READY));
  EXPECT_FALSE(world.tipShows());
}

TEST(Tips, AThousandGoldComesBeforeTheLevelsOwnTip) {
  TipsWorld world;
  world.record().playerGold = 1000;
  world.begin();
  world.advance(1.2);
  EXPECT_TRUE(world.sees("A thousand gold!"));
  world.tapButton("OKAY");
  world.advance(1.2);
  EXPECT_TRUE(world.sees("Welcome!"));
  EXPECT_FALSE(world.boardOpens());
  world.read();
  EXPECT_TRUE(world.boardOpens());
}

TEST(Tips, TheReckoningFollowsTheLastTipOnce) {
  const std::string eol = R"(<tips><lvl id="1"><tip e="eol" id="1">
      <chr dur="0.5" y="641"><tm y="275"/></chr><pnl title="Well done"/></tip></lvl></tips>)";
  for (const bool on : {true, false}) {
    TipsWorld world;
    pugi::xml_document tips;
    ASSERT_TRUE(tips.load_string(eol.c_str()));
    world.get<MessagingController>().read(tips);
    world.record().messagingSystemActive = on;
    world.begin();
    world.events.clear();
    world.send(MessagingEvent::EOL_TIP_REQUEST);
    EXPECT_EQ(world.count("viewstate/viewAnimationComplete"), !on);
    if (on) world.read();
    EXPECT_EQ(world.count("viewstate/viewAnimationComplete"), 1);
  }
}

TEST(Tips, OneThatIsOpenWhenTheLevelIsLeftLocksNothing) {
  TipsWorld world;
  for (int time = 1; time <= 2; ++time) {
    world.begin();
    EXPECT_TRUE(world.tipShows());
    world.advance(0.7);
    world.send(GameEvent::LEVEL_TEARDOWN);
    EXPECT_FALSE(world.tipShows());
    EXPECT_FALSE(world.sees("OKAY"));
    EXPECT_EQ(world.count("currentTipRemoved"), time);
    EXPECT_FALSE(world.boardOpens());
  }
}

TEST(Tips, SwitchedOffInATipItStillClosesAndNoneFollows) {
  TipsWorld world;
  world.record().playerGold = 1000;
  world.begin();
  world.advance(1.2);
  world.press("MessagingCheckbox/Checkbox_0000");
  EXPECT_FALSE(world.record().messagingSystemActive);
  world.tapButton("OKAY");
  world.advance(1);
  EXPECT_FALSE(world.tipShows());
  EXPECT_TRUE(world.boardOpens());
}

TEST(Tips, AreWellFormedAndEachLevelHasAnEntry) {
  GameWorld world;
  ASSERT_TRUE(world.advanceUntil([&] { return world.count("glimraAssetManagerLoadComplete") > 0; }, 10));
  const auto file = world.game().assets.xml("tipsData");
  ASSERT_TRUE(file);
  const pugi::xml_node root = file->child("tips");
  for (int level = 1; level <= 175; ++level)
    EXPECT_TRUE(root.find_child_by_attribute("lvl", "id", std::to_string(level).c_str())) << level;

  std::set<std::string> kinds, numbers;
  const Rectangle stage{0, 0, 800, 600};  // in the file's units
  for (const pugi::xml_node group : root.children())
    for (const pugi::xml_node tip : group.children()) {
      SCOPED_TRACE(tip.child("pnl").attribute("title").value());
      const std::string kind = tip.attribute("e").value();
      if (group.name() == std::string("events"))
        kinds.insert(kind);
      else
        EXPECT_EQ(kind, "bol");
      EXPECT_TRUE(numbers.insert(tip.attribute("id").value()).second) << "its number is taken";
      EXPECT_GT(tip.child("chr").attribute("dur").as_double(), 0);
      EXPECT_TRUE(tip.child("chr").child("tm"));
      EXPECT_STRNE(tip.child("pnl").attribute("desc").value(), "");
      for (const pugi::xml_node arrow : tip.children("arw")) {
        const double x = arrow.attribute("x").as_double(), y = arrow.attribute("y").as_double();
        EXPECT_TRUE(x > 0 && x < stage.width && y > 0 && y < stage.height);
      }
    }
  EXPECT_EQ(kinds, (std::set<std::string>{"lMatch", "tMatch", "darezido", "animateTSEnd", "rainAttackReady",
                                          "newAttackReady", "surgeAttackCharged", "gold", "boss", "diffuse",
                                          "capture", "overlay", "composeseries", "reveal", "whirl", "snow",
                                          "wraiths", "shadow", "prison"}));
}

TEST(Tips, WelcomeANewPlayerInTheFirstLevel) {
  GameWorld world;
  world.hand().wantsTips = true;
  world.hand().enterLevel(1);
  ASSERT_TRUE(world.advanceUntil([&] { return world.sees("Welcome!"); }, 20));
  world.advance(1);
  world.press("OKAY");
  world.hand().waitForRest(5);
  EXPECT_FALSE(world.hand().levelIsOver());
}

}  // namespace

#include <gmock/gmock.h>

#include "GameWorld.h"
#include "engine/display/Image.h"
#include "engine/ui/Button.h"
#include "level/VerticalTimerMediator.h"
#include "modes/Gilding.h"
#include "modes/Treasures.h"
#include "play/LevelModeController.h"
#include "play/MarkerStar.h"
#include "player/GameDataController.h"
#include "player/RankController.h"
#include "scoring/TallyView.h"
#include "shell/DisplayRoot.h"
#include "shell/MenuPanels.h"
#include "words/ApplicationStateEvent.h"
#include "words/BoardState.h"
#include "words/GameEvent.h"
#include "words/GameModeEvent.h"
#include "words/GameStateEvent.h"
#include "words/GameTimerEvent.h"
#include "words/MenuStateEvent.h"
#include "words/TallyEvent.h"

namespace {
// The end of a won level, without the level before it.
struct Reckoning {
  GameWorld world;
  GameDataController& player = world.get<GameDataController>();
  Reckoning() {
    world.game().assets.enqueue("textures/1LMRX_GB_HUD");
    world.game().assets.load();
    EXPECT_TRUE(world.advanceUntil([this] {
      world.game().assets.finishLoading();
      return world.count("viewstate/levelSelectMap") == 1;
    }));
  }

  // The meter stands at a share of its way down; each bonus is worth a tenth of it.
  void timeLevel(double gone) {
    LevelModeVO rules;
    rules.mode = LevelModeController::TIME;
    rules.sec = 60;
    start(rules);
    VerticalTimerView& meter = *world.get<VerticalTimerMediator>().view();
    meter.setPosition(meter.emptyPosition() * gone);
    world.send(GameTimerEvent::SET_BONUS_UNITS, 10);
  }
  void turnLevel(int turns, int stars) {
    LevelModeVO rules;
    rules.mode = LevelModeController::TURN;
    rules.turns = turns;
    start(rules);
    world.get<LevelModeController>().turnsCurrentCount = turns;
    auto& lit = world.get<LevelModeController>().starsArray;
    for (std::size_t i = static_cast<std::size_t>(stars); i < lit.size(); ++i) lit[i]->opacity = 0.99;
  }
  void start(const LevelModeVO& rules) {
    world.send(GameEvent::INITIALIZE_AND_RESET_VARIABLES);
    world.send(GameModeEvent::SET_LEVEL_MODE, rules);
    world.send(GameModeEvent::SET_UP_LEVEL_MODE_ASSETS);
  }
  void win(int score, int gold) {
    player.currentLevelScore = score;
    player.currentLevelGold = gold;
    world.events.clear();
    world.send(ApplicationStateEvent::NEXT_ACTION, "gotoTallyView");
  }
  TallyView& view() { return static_cast<TallyView&>(*find(*world.game().root)); }
  DisplayObject* find(DisplayContainer& in) {
    for (auto& child : in.children()) {
      if (dynamic_cast<TallyView*>(child.get())) return child.get();
      if (auto* container = dynamic_cast<DisplayContainer*>(child.get()))
        if (auto* found = find(*container)) return found;
    }
    return nullptr;
  }
  std::string rows() {
    std::string text;
    for (Label* label : view().lbl) text += (label->opacity == 1 ? label->text() : "-") + " ";
    return text;
  }
  int stars() {
    int lit = 0;
    for (Image* star : view().starsArray) lit += star->visible;
    return lit;
  }
};

struct TallyTest : testing::Test, Reckoning {};

TEST_F(TallyTest, WhatAWonLevelAddsToThePlayer) {
  const struct {
    int score, stars, turns;
    int points, gold;
  } cases[] = {
      {10000, 3, 12, 13250, 120},
      {1234, 1, 0, 1793, 0},
      {1000, 0, 3, 1250, 30},
  };
  for (const auto& [score, starsLit, turns, points, gold] : cases) {
    turnLevel(turns, starsLit);
    PlayerDataVO& record = *player.playerData;
    record.playerStoutHeartScore = 0;
    record.playerHighestRank = 56;  // seen once, in a level that was lost: no rank is new
    const int level = record.playerLevel = turns + 1;
    const int scoreBefore = record.playerScore, goldBefore = record.playerGold;
    const int winsBefore = record.playerSundialCount;
    win(score, 7);
    EXPECT_EQ(record.playerScore - scoreBefore, points);
    EXPECT_EQ(record.playerGold - goldBefore, gold + 7);
    EXPECT_EQ(record.playerSundialCount - winsBefore, 1) << "night would never fall";
    EXPECT_EQ(record.playerRank.at(0), world.get<RankController>().getCurrentRank(record.playerScore));
    const LevelStats* stats = player.getStatsForCurrentLevel(level);
    ASSERT_TRUE(stats);
    EXPECT_EQ(stats->rating, starsLit);
    EXPECT_GE(world.count("savePlayerProgress"), 1);
    EXPECT_EQ(world.count("postScore"), 1) << "among the best scores";
    world.advance(3);
    world.send(MenuStateEvent::TALLY_CLOSE);  // in the middle of its stars
    world.advance(5);
  }
}

TEST_F(TallyTest, ARankThatOnlyTheBonusBringsIsAnnounced) {
  turnLevel(0, 0);
  player.playerData->playerScore = 99000;
  player.playerData->playerHighestRank = 7;
  win(900, 0);
  EXPECT_EQ(world.count("awardPlayerRank"), 1);
  EXPECT_EQ(player.playerData->playerHighestRank, 8);
}

// The win brings a heart and a badge, and each of them asks for a save.
TEST_F(TallyTest, AGameThatEndsInTheReckoningPaysTheWinOnce) {
  turnLevel(12, 3);
  PlayerDataVO& record = *player.playerData;
  record.playerScore = 99500;
  record.totalRating3Star = 29;
  record.unfiledWin = {.isWon = true, .stars = 3, .score = 1600, .gold = 127};
  world.engine().wiring.events().once(PlayerDataEvent::SAVE_PLAYER_PROGRESS, [&] {
    EXPECT_FALSE(record.unfiledWin.isWon);
    EXPECT_EQ(record.playerScore, 99500 + 2000);
    EXPECT_EQ(record.playerGold, 127);
    EXPECT_EQ(record.playerSundialCount, 1);
    EXPECT_EQ(record.heartsInFlight, 1);
    EXPECT_EQ(record.badges.size(), 1u);
  });
  win(1000, 7);
  EXPECT_EQ(world.count("savePlayerProgress"), 1);
}

TEST_F(TallyTest, TreasuresAndGildingExplainTheGold) {
  turnLevel(0, 0);
  world.get<CollectItemController>().dpCollect = {
      {.treasure = &CollectItem::treasures[0], .goal = 10, .drops = 0},
      {.treasure = &CollectItem::treasures[4], .goal = 6, .drops = 0}};
  world.send(TallyEvent::INCREMENT_PICKUP_GOLD);
  win(100, 0);
  EXPECT_EQ(view().lbl[TallyView::items]->text(), "$250");
  EXPECT_EQ(view().iconsContainer->size(), 3u);
  EXPECT_FALSE(view().goldGild->visible);
  world.advance(3);
  world.send(MenuStateEvent::TALLY_CLOSE);
  world.advance(5);

  turnLevel(0, 0);
  world.send(GameModeEvent::SET_PLAY_MODE,
             {.currentLevelData = {}, .mode = "overlay", .compose = {}, .collect = {}});
  world.get<OverlayModeController>().itemGoal = 64;
  win(100, 64);
  EXPECT_EQ(view().lbl[TallyView::gold]->text(), "$64");
  EXPECT_EQ(view().collectedGoldTiles->text(), "64 X $1");
  EXPECT_EQ(view().lbl[TallyView::items]->text(), "$0");
  EXPECT_TRUE(view().goldGild->visible);
}

TEST_F(TallyTest, ATurnLevelIsReckonedUpRowByRow) {
  turnLevel(12, 3);
  for (int i = 0; i < 4; ++i) world.send(TallyEvent::INCREMENT_GOLD_TILE);
  world.send(TallyEvent::INCREMENT_PLATINUM_TILE);
  world.send(TallyEvent::INCREMENT_PICKUP_GOLD_COIN);
  world.send(TallyEvent::INCREMENT_PICKUP_GOLD);
  win(10000, 39);
  world.advance(0.4);
  EXPECT_EQ(rows(), "- - - - - - - ");
  world.advance(2.2);
  EXPECT_EQ(rows(), "$4 $5 $30 $120 - - - ");
  EXPECT_EQ(stars(), 0);
  world.advance(1.4);
  EXPECT_EQ(rows(), "$4 $5 $30 $120 10,200 - - ");
  EXPECT_EQ(stars(), 1);
  world.advance(2.9);
  EXPECT_EQ(rows(), "$4 $5 $30 $120 10,600 2,650 13,250 ");
  EXPECT_EQ(stars(), 3);
  EXPECT_EQ(world.count("playSoundFx FX_PickUpStarburst"), 3) << "each is heard as it lands";
  EXPECT_FALSE(view().btnOkay->visible);
  world.advance(1.2);
  EXPECT_TRUE(view().btnOkay->visible);
  EXPECT_EQ(view().lblGoldEarned->text(), "159");

  const Rectangle okay = view().btnOkay->boundsIn(nullptr);
  world.tap(okay.x + okay.width / 2, okay.y + okay.height / 2);
  world.advance(1);
  EXPECT_THAT(
      world.only({"tallyStarsBonus", "animateTallyTurnStar", "animateTallyStarComple", "finishTallyAnimation",
                  "finalStarburst", "evalFriendBeatenScenario", "menuStateEvent/tallyClose"}),
      testing::ElementsAre("tallyStarsBonus", "animateTallyTurnStar", "animateTallyTurnStar",
                           "animateTallyStarComple", "animateTallyTurnStar", "animateTallyStarComple",
                           "finishTallyAnimation", "animateTallyStarComple", "finalStarburst",
                           "evalFriendBeatenScenario", "menuStateEvent/tallyClose"));
}

TEST_F(TallyTest, TheTimeLeftPaysAsItDrains) {
  for (const int wins : {1, 2}) {
    SCOPED_TRACE(wins);
    timeLevel(0.45);  // five whole units are left, of which the last isn't paid
    win(1000, 0);
    EXPECT_EQ(player.playerData->playerScore, wins * (1000 + 600 + 400));
    ASSERT_TRUE(world.advanceUntil([this] { return world.count("timeMeterIsEmpty") == 1; }, 20));
    world.advance(0.6);
    EXPECT_TRUE(world.sees("TIME BONUS:"));
    EXPECT_EQ(rows(), "$0 $0 $0 $100 1,000 - - ");
    world.advance(6);
    EXPECT_EQ(stars(), 3);
    EXPECT_EQ(view().lblGoldEarned->text(), "100");
    world.send(MenuStateEvent::TALLY_CLOSE);
    world.advance(3);
  }
}

// The meter has sunk a little since the level ended, and the stars' points lie beyond the goal.
TEST_F(TallyTest, TheTimeBonusIsShownAsItIsPaid) {
  timeLevel(0.45);
  world.send(GameStateEvent::GOAL_COMPLETE);
  VerticalTimerView& meter = *world.get<VerticalTimerMediator>().view();
  meter.setPosition(meter.emptyPosition() * 0.48);
  PlayModeVO rules;
  rules.mode = "score";
  rules.goal = 1000;
  world.send(GameModeEvent::SET_PLAY_MODE, rules);
  world.send(GameStateEvent::SET_CURRENT_STATE, BoardState::LEVEL_COMPLETE);
  const int before = player.playerData->playerGold;
  win(1000, 0);
  EXPECT_EQ(player.playerData->playerGold - before, 125);
  ASSERT_TRUE(world.advanceUntil([this] { return world.count("timeMeterIsEmpty") == 1; }, 20));
  EXPECT_EQ(view().lbl[TallyView::timeBonus]->text(), "$125");
}

TEST_F(TallyTest, ATapSkipsToTheEndAtAnyTime) {
  for (const double after : {0.6, 2.0, 3.5, 4.2, 6.0, 7.2}) {
    turnLevel(12, 2);
    win(1000, 5);
    world.advance(after);
    EXPECT_EQ(stars(), after < 4 ? 0 : after < 5 ? 1 : 2) << after;
    world.tap(685, 300);
    const std::string all = "$0 $0 $0 $120 1,400 350 1,750 ";
    EXPECT_EQ(rows(), all) << after;
    EXPECT_EQ(stars(), 2) << after;
    EXPECT_TRUE(view().btnOkay->visible) << after;
    world.advance(5);
    EXPECT_EQ(rows(), all) << "nothing goes on after " << after;
    EXPECT_EQ(stars(), 2) << after;
    EXPECT_EQ(view().lblGoldEarned->scaleX, 1) << after;
    world.send(MenuStateEvent::TALLY_CLOSE);
    world.advance(3);
  }
}
}  // namespace

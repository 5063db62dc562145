#include "progression/RecordsView.h"

#include <gmock/gmock.h>

#include "GameWorld.h"
#include "player/GameDataController.h"
#include "shell/Hub.h"
#include "words/AnalyticsEvent.h"
#include "words/LeaderBoardEvent.h"

namespace {
using testing::ElementsAre;

struct RecordsViewTest : testing::Test {
  GameWorld world;
  std::vector<std::string> screens;  // that were reported

  RecordsViewTest() {
    world.hand().waitForMap();
    world.engine().wiring.events().add(Dispatcher::Group::bean, AnalyticsEvent::TRACK_SCREEN_VIEW, this,
                                       makeHandler<AnalyticsObject>([this](const AnalyticsObject& report) {
                                         screens.push_back(report.screenName.value_or(""));
                                       }));
  }
  PlayerDataVO& record() { return *world.get<GameDataController>().playerData; }
  void openProfile() {
    world.press("MAP_Buttons/ButtonRecordsUp_0000");
    world.advance(0.8);
    press("Profile");
  }
  void press(const std::string& tab) { world.press("ButtonTabs/button" + tab + "Up_0000"); }
  void close() {
    world.press("BACK");
    world.advance(0.6);
  }
  double rankShare() { return world.find("BadgesProgressBar/Fill_0000")->width() / 785; }
};

TEST_F(RecordsViewTest, ANewPlayerHasItAllAhead) {
  openProfile();
  for (const char* text : {"Rank: 1", "Apprentice", "1st Ascension", "0", "00:00"})
    EXPECT_TRUE(world.sees(text)) << text;
  EXPECT_LT(rankShare(), 0.05);
  EXPECT_FALSE(world.sees("Gem_Blue/Rotate_0000"));
  press("Profile");
  press("Talismans");
  EXPECT_FALSE(world.sees("Rank: 1"));
  close();
  EXPECT_FALSE(world.sees("BACK"));
  EXPECT_THAT(screens, ElementsAre("RECORDS", "RECORDS_PROFILE", "RECORDS_PROFILE", "RECORDS_TALISMAN"));
}

TEST_F(RecordsViewTest, EachTotalStandsBesideItsName) {
  const std::tuple<const char*, int PlayerDataVO::*, const char*> totals[] = {
      {"Pool Power-Ups", &PlayerDataVO::totalPowerupThePool, "1,001"},
      {"Darezido Gems", &PlayerDataVO::totalDarezidoGems, "1,002"},
      {"Starfire Gems", &PlayerDataVO::totalStarfireGems, "1,003"},
      {"Orion Gems", &PlayerDataVO::totalOrionGems, "1,004"},
      {"Total Matches Made", &PlayerDataVO::totalMatch3, "1,005"},
      {"All-Time Highest Final Surge", &PlayerDataVO::finalSurgeTotal, "1,006"},
      {"Archon's Journey in Time", &PlayerDataVO::totalTimeInPlay, "16:47"}};
  int total = 1000;
  for (const auto& [name, field, shown] : totals) record().*field = ++total;
  openProfile();
  for (const auto& [name, field, shown] : totals) {
    ASSERT_TRUE(world.sees(name) && world.sees(shown)) << name;
    EXPECT_NEAR(Hand::middleOf(*world.find(name)).y, Hand::middleOf(*world.find(shown)).y, 5) << name;
  }
}

TEST_F(RecordsViewTest, FavouritesAreWhatWasUsedMostAndTheStoneFollowsTheNight) {
  record().itemStats = {{"2", 40}, {"5", 90}, {"8", 12}};
  record().usedPowerupStats = {{"WAND", 9}, {"HAMMER", 4}};
  record().surgeAttackStats = {{"PUDDLE", 41}, {"RAIN", 30}};  // from a later version
  openProfile();
  EXPECT_TRUE(world.sees("Gem_Red/Rotate_0000"));
  EXPECT_TRUE(world.sees("ShopIcons/Wand_0000"));
  EXPECT_FALSE(world.sees("SP_WaterSigns/Rain_0000"));
  close();
  record().isNightTime = true;
  record().surgeAttackStats.push_back({"STREAM", 42});
  openProfile();
  EXPECT_TRUE(world.sees("RSTN_Red/Rotate_0000"));
  EXPECT_TRUE(world.sees("SP_WaterSigns/Stream_0000"));
}

TEST_F(RecordsViewTest, OpeningThemCanRaiseTheRankUpToTheLast) {
  record().playerScore = 25000;
  openProfile();
  EXPECT_TRUE(world.sees("Rank: 3"));
  EXPECT_EQ(record().playerHighestRank, 3);
  EXPECT_EQ(record().playerRank.at(0).lvl, 3);
  EXPECT_NEAR(rankShare(), 2 / 3.0, 0.01);
  close();
  for (int score : {17'000'000, 2'000'000'000}) {
    record().playerScore = score;
    openProfile();
    EXPECT_TRUE(world.sees("Rank: 56"));
    EXPECT_NEAR(rankShare(), 1, 0.01);
    close();
  }
}

TEST_F(RecordsViewTest, HighScoresAreSortedAndOpenFromTheMainMenuOnly) {
  auto& storage = world.get<LocalStorageController>();
  for (const auto& [name, score] :
       {std::pair("Wren", 100), std::pair("Ada", 1'234'567), std::pair("Bo", 500)}) {
    storage.createNewProfileEntity(name);
    record().playerScore = score;
    record().playerRank.emplace_back().title = "Apprentice 1st Ascension";
    world.get<GameDataController>().postCurrentHighScore();
  }
  auto& hub = world.get<GameBackGroundMediator>();
  hub.currentState = ScreenState::LEVEL_SELECT;
  world.send(LeaderBoardEvent::HIGH_SCORES);
  EXPECT_FALSE(world.sees("TITLE"));
  hub.currentState = ScreenState::MAIN_MENU;
  world.send(LeaderBoardEvent::HIGH_SCORES);
  world.advance(0.7);
  EXPECT_TRUE(world.sees("Apprentice 1st Asc"));
  const auto height = [&](const char* text) { return world.find(text)->toStage({0, 0}).y; };
  EXPECT_LT(height("1,234,567"), height("500"));
  EXPECT_LT(height("Bo"), height("Wren"));
  close();
  EXPECT_FALSE(world.sees("TITLE"));
  EXPECT_EQ(hub.currentState, ScreenState::MAIN_MENU);
}

}  // namespace

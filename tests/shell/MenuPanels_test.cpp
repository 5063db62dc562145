#include "shell/MenuPanels.h"

#include "ShellWorld.h"
#include "shell/BlackBackGround.h"
#include "words/CommandEvent.h"
#include "words/MenuStateEvent.h"
#include "words/ViewStateEvent.h"

namespace {

struct MenuPanelsTest : testing::Test {
  ShellWorld world;
  std::weak_ptr<View> panel;

  void set(Panel kind) {
    world.get<MenuPanels>().set(kind, [this] {
      auto made = make<ShellWorld::GameView>();
      panel = made;
      return made;
    });
  }
  BlackBackGround* dimmer() {
    for (const auto& child : world.game().root->children())
      if (auto* found = dynamic_cast<BlackBackGround*>(child.get())) return found;
    return nullptr;
  }
};

TEST_F(MenuPanelsTest, RecordsDimTheMapAndTakeItsTouches) {
  world.send(MenuStateEvent::RECORDS_OPEN);
  EXPECT_FALSE(dimmer()) << "nobody has made the panel yet, so nothing would ever clear the screen again";
  set(Panel::records);
  world.send(MenuStateEvent::RECORDS_OPEN);
  EXPECT_EQ(world.hub().currentState, ScreenState::RECORDS);
  EXPECT_FALSE(world.map()->touchable);
  world.advance(0.5);
  ASSERT_TRUE(dimmer());
  EXPECT_DOUBLE_EQ(dimmer()->child(0).opacity, 0.4);
  EXPECT_EQ(world.game().root->children().back(), panel.lock()) << "the dimmer lies below the panel";
  world.get<MenuPanels>().set<ShellWorld::GameView>(Panel::shop);
  world.send(CommandEvent::SHOW_SHOP);
  world.send(MenuStateEvent::SHOP_CLOSE);
  EXPECT_FALSE(dimmer()) << "two lay over each other";
  world.hub().addBlackBackground();

  world.send(ViewStateEvent::FADE_BLACK_BACKGROUND);
  world.advance(0.5);
  EXPECT_EQ(dimmer()->child(0).opacity, 0);
  world.send(MenuStateEvent::RECORDS_CLOSE);
  EXPECT_FALSE(dimmer());
  EXPECT_TRUE(panel.expired());
  EXPECT_TRUE(world.map()->touchable);
  EXPECT_EQ(world.hub().currentState, ScreenState::LEVEL_SELECT);
}

TEST_F(MenuPanelsTest, OptionsSlideInAndOut) {
  set(Panel::options);
  const auto nodes = world.game().root->size();
  world.send(MenuStateEvent::PRESENT_OPTIONS_AT_MAIN_MENU);
  world.send(MenuStateEvent::PRESENT_OPTIONS_AT_MAIN_MENU);  // an impatient finger
  EXPECT_FALSE(panel.lock()->touchable);
  world.advance(0.6);
  EXPECT_EQ(panel.lock()->y, 50);
  EXPECT_TRUE(panel.lock()->touchable);
  world.send(MenuStateEvent::CLOSE_OPTIONS_AT_MAIN_MENU);
  world.advance(0.6);
  EXPECT_TRUE(panel.expired());
  EXPECT_EQ(world.game().root->size(), nodes) << "something still lies over the map";
  EXPECT_EQ(world.hub().currentState, ScreenState::MAIN_MENU);

  // The label decides what the next panels write.
  set(Panel::shop);
  world.send(CommandEvent::SHOW_SHOP);
  EXPECT_EQ(world.hub().currentState, ScreenState::SHOP);
  world.send(MenuStateEvent::SHOP_CLOSE);
  EXPECT_EQ(world.hub().currentState, ScreenState::SHOP);
}

TEST_F(MenuPanelsTest, ABeginButtonStartsALevelOnTheMapAndPlaysOnInALevel) {
  set(Panel::levelGoal);
  world.send(CommandEvent::SHOW_LEVEL_GOAL, false);
  EXPECT_TRUE(dimmer());
  world.send(MenuStateEvent::GOAL_CLOSE);
  ASSERT_TRUE(world.shuttersOpened());
  ASSERT_TRUE(world.hub().levelIsShown());

  world.send(CommandEvent::SHOW_LEVEL_GOAL, true);
  world.stage().touchable = false;
  world.send(MenuStateEvent::GOAL_CLOSE);
  EXPECT_TRUE(world.stage().touchable);
  EXPECT_FALSE(dimmer());
  EXPECT_EQ(world.count("initializeLevelData"), 1);
}

TEST_F(MenuPanelsTest, BannersShowOverTheTally) {
  set(Panel::tally);
  world.enterLevel();
  world.send(MenuStateEvent::TALLY_OPEN);
  ASSERT_TRUE(panel.lock()->stage());
  EXPECT_EQ(world.game().root->children().back().get(), world.hub().gameView(GameViews::alertQue));
}

TEST_F(MenuPanelsTest, ANewMapClosesWhatLiesOverTheOldOne) {
  for (const auto& [kind, opening] : {std::pair(Panel::options, MenuStateEvent::PRESENT_OPTIONS_AT_MAIN_MENU),
                                      std::pair(Panel::shop, CommandEvent::SHOW_SHOP),
                                      std::pair(Panel::records, MenuStateEvent::RECORDS_OPEN),
                                      std::pair(Panel::quests, MenuStateEvent::QUESTS_OPEN),
                                      std::pair(Panel::heart, MenuStateEvent::HEART_OPEN)}) {
    set(kind);
    world.send(opening);
    const auto shown = panel.lock();
    EXPECT_TRUE(shown->stage());
    world.send(GameEvent::CHANGE_PLAYER_PROFILE_LEVEL_SELECT_MAP);
    EXPECT_FALSE(shown->stage()) << opening.name;
    ASSERT_TRUE(world.shuttersOpened());
  }
  set(Panel::upgrades);
  world.send(MenuStateEvent::UPGRADES_OPEN);
  const std::weak_ptr old = world.get<LevelSelectMapMediator>().view();
  world.record().isNightTime = true;
  world.send(GameEvent::CHANGE_PLAYER_PROFILE_LEVEL_SELECT_MAP);
  EXPECT_TRUE(panel.expired());
  EXPECT_FALSE(dimmer());
  EXPECT_FALSE(world.map()->touchable);
  ASSERT_TRUE(world.shuttersOpened());
  EXPECT_TRUE(old.expired());
  EXPECT_TRUE(world.map()->touchable);
  EXPECT_TRUE(world.game().assets.has("Map_Duskmere_1"));
  EXPECT_FALSE(world.game().assets.has("Map_LS_1"));
}

}  // namespace

#include <gmock/gmock.h>

#include <random>

#include "GameWorld.h"
#include "board/GameBoardModel.h"
#include "engine/display/Clip.h"
#include "engine/display/Emitter.h"
#include "engine/ui/Button.h"
#include "map/LevelSelectMapMediator.h"
#include "map/LevelSelectMapView.h"
#include "shell/DisplayRoot.h"
#include "shell/TransitionGameAnimationMediator.h"
#include "story/CutSceneMediator.h"
#include "story/CutSceneModel.h"
#include "story/Fountain.h"
#include "story/Sanctuary.h"
#include "words/GameEvent.h"
#include "words/GameModeEvent.h"

namespace {

struct CutScenes : testing::Test {
  GameWorld world;
  CutSceneMediator& story = world.get<CutSceneMediator>();

  const CutSceneView& stage() { return *story.view(); }
  bool canContinue() {
    return story.view() && stage().textSprite->visible && stage().textSprite->opacity == 1 &&
           stage().btnContinue->visible && stage().btnContinue->touchable;
  }
  void touch(const DisplayObject& button) { world.hand().tap(Hand::middleOf(button)); }
  // The map is there, and a touch on it opens something.
  bool mapAnswers() {
    const auto& map = world.get<LevelSelectMapMediator>();
    const auto& shutters = world.get<TransitionGameAnimationMediator>();
    if (!world.advanceUntil([&] { return map.view() && !shutters.view(); }, 10)) return false;
    world.advance(1);
    const int before = world.count("presentOptionsAtMainMenu");
    world.press("MAP_Buttons/ButtonOptionsUp_0000");
    world.advance(1);
    const bool answers = world.count("presentOptionsAtMainMenu") > before;
    world.press("Map_ButtonClose/Up_0000");
    world.advance(1);
    return answers;
  }
  template <class V>
  V* inStage() {
    for (const auto& child : world.game().root->children())
      if (auto* found = dynamic_cast<V*>(child.get())) return found;
    return nullptr;
  }
};

TEST_F(CutScenes, ATouchLeadsFromLineToLineAndAtLastToTheMap) {
  for (int time = 1; time <= 2; ++time) {  // the second scene begins like the first
    world.hand().beginScene(6);
    const auto scene = story.currentCutSceneNode;
    const CutSceneView::Speaker& vazer = stage().vazer;
    EXPECT_EQ(vazer.forward->x, vazer.stands.fade.place.x);
    EXPECT_EQ(vazer.forward->opacity, 0);
    world.advance(2);
    EXPECT_EQ(vazer.forward->x, vazer.stands.forward.place.x);
    EXPECT_EQ(stage().textSprite->opacity, 0);
    world.advance(1.05);
    EXPECT_FALSE(canContinue());
    world.advance(0.05);
    for (std::size_t line = 0; line + 1 < scene->scene.size(); ++line) {
      ASSERT_TRUE(canContinue()) << line;
      EXPECT_EQ(stage().boxText->text(), scene->scene[line].text);
      EXPECT_EQ(stage().textSprite->scaleX, 1);
      world.events.clear();
      touch(*stage().btnContinue);
      EXPECT_FALSE(canContinue());
      world.advance(2.1);
    }
    EXPECT_THAT(world.only({"cutSceneCompleteFadeOut", "CutSceneEvent/cutSceneRemoved", "cutSceneMusicStop"}),
                testing::ElementsAre("cutSceneCompleteFadeOut", "CutSceneEvent/cutSceneRemoved",
                                     "cutSceneMusicStop"));
    EXPECT_TRUE(mapAnswers());
    EXPECT_EQ(inStage<FountainView>(), nullptr);
  }
}

TEST_F(CutScenes, AWonLevelThatMattersLeadsToItsScene) {
  world.hand().enterLevel(5);
  world.hand().waitForRest();
  const auto moves = BoardRules::findMoves(world.get<GameBoardModel>().cells());
  world.send(GameModeEvent::ASSEMBLE_ITEM_GOAL_COMPLETE);
  world.hand().push(moves.at(0));
  ASSERT_TRUE(world.advanceUntil([&] { return world.sees("OKAY"); }));
  world.advance(8);
  world.press("OKAY");
  ASSERT_TRUE(world.advanceUntil([&] { return story.view() != nullptr; }, 5));
  EXPECT_EQ(world.count("cutSceneMusicPlay ML_CS_SAN"), 1);
  world.hand().waitForMap();  // skips it
  EXPECT_TRUE(mapAnswers());
}

// Many a player stops for the day at the tally. Whatever was told by then, the story goes on from there.
TEST_F(CutScenes, ASceneThatWasKeptFromThePlayerComesAtTheNextStart) {
  world.hand().waitForMap();
  PlayerDataVO& record = *world.get<GameDataController>().playerData;
  record.playerHighestLevel = 35;
  record.playerSundialCount = 9;  // night will fall with this win, after a scene by day
  world.hand().enterLevel(35);
  world.hand().waitForRest();
  world.send(GameModeEvent::SCORE_MODE_GOAL_COMPLETE);
  ASSERT_TRUE(world.hand().pushAny());
  ASSERT_TRUE(world.advanceUntil([&] { return world.sees("OKAY"); }));
  const auto atTheTally = world.disk->files;
  world.advance(8);
  world.press("OKAY");
  ASSERT_TRUE(world.advanceUntil([&] { return canContinue(); }));
  const std::string firstLine = stage().boxText->text();
  const auto inTheScene = world.disk->files;

  std::map<std::string, std::string> afterIt;
  for (const auto& files : {atTheTally, inTheScene}) {
    GameWorld later(files);
    const auto& told = later.get<CutSceneMediator>();
    ASSERT_TRUE(later.advanceUntil([&] { return told.view() && told.view()->btnContinue->touchable; }, 20));
    EXPECT_EQ(told.view()->boxText->text(), firstLine);
    EXPECT_EQ(later.count("showLevelSelectMapView"), 0);
    later.hand().waitForMap();  // skips it
    EXPECT_TRUE(later.get<GameDataController>().playerData->isNightTime);
    EXPECT_EQ(later.count("menuStateEvent/dailyQuestsOpen"), 1) << "the first map greets as ever";
    afterIt = later.disk->files;
  }
  GameWorld last(afterIt);
  last.hand().waitForMap();
  EXPECT_EQ(last.count("showCutScene"), 0);
}

// Skip shows between the gates long before they are out of the way.
TEST_F(CutScenes, SkipWaitsForGatesThatAreStillOpening) {
  const auto& shutters = world.get<TransitionGameAnimationMediator>();
  world.hand().beginScene(6);
  while (story.view() && stage().btnSkip->visible) {
    touch(*stage().btnSkip);
    world.advance(0.02);
  }
  ASSERT_TRUE(shutters.view()) << "too late to try it";
  EXPECT_FALSE(stage().textSprite->visible);
  world.events.clear();
  EXPECT_TRUE(mapAnswers());
  EXPECT_THAT(world.only({"viewstate/openShuttersComplete", "viewstate/closeShutters",
                          "viewstate/closeShuttersComplete"}),
              testing::ElementsAre("viewstate/openShuttersComplete", "viewstate/closeShutters",
                                   "viewstate/closeShuttersComplete", "viewstate/openShuttersComplete"));
}

// The gates may still be opening, somebody may be on the way, or the box about to open.
TEST_F(CutScenes, WhoeverLosesPatienceStillComesToAMapThatAnswers) {
  world.hand().waitForMap();
  std::vector<int> levels;
  for (const auto& entry : world.get<CutSceneModel>().cutSceneObject) levels.push_back(entry.level);
  ASSERT_FALSE(levels.empty());
  std::minstd_rand chance;
  const auto below = [&](int limit) { return static_cast<int>(chance() % static_cast<unsigned>(limit)); };
  const std::size_t layers = world.game().root->size();
  for (int round = 0; round < 40; ++round) {
    SCOPED_TRACE(round);
    world.get<GameDataController>().playerData->isNightTime = round % 2;
    world.hand().beginScene(levels[static_cast<std::size_t>(round) % levels.size()]);
    const bool skips = round % 4 != 0;
    world.advance(round < 20 ? 0.1 * round : 0.1 * below(150));
    for (int touches = 0; touches < 400 && story.view(); ++touches) {
      if (below(3) == 0)
        world.tap(below(1024), below(768));
      else if (skips && touches > 5 && stage().btnSkip->visible)
        touch(*stage().btnSkip);
      else
        touch(*stage().btnContinue);
      world.advance(0.05 * below(8));
    }
    ASSERT_TRUE(mapAnswers());
    ASSERT_EQ(world.game().root->size(), layers) << "something lies over the map";
  }
}

TEST_F(CutScenes, TheFountainStandsStillWithoutEffectsAndTheWaterTurnsOn) {
  world.hand().beginScene(176);
  world.advance(0.5);
  const FountainView& fountain = *inStage<FountainView>();
  EXPECT_EQ(fountain.lightShaftSprite->opacity, 1);
  const auto pose = [&] {
    std::vector<double> values;
    for (const Image* surge : fountain.surges)
      values.insert(values.end(), {surge->x, surge->y, surge->pivotX, surge->pivotY, surge->scaleX});
    return values;
  };
  world.send(GameEvent::TOGGLE_VISUAL_FX, false);
  const auto start = pose();
  for (int i = 0; i < 3; ++i) {
    world.send(GameEvent::TOGGLE_VISUAL_FX, true);
    world.advance(0.7);
    EXPECT_NE(pose(), start);
    world.send(GameEvent::TOGGLE_VISUAL_FX, false);
    EXPECT_EQ(pose(), start);
  }
  const int frame = fountain.fountain->frame();
  const DisplayObject& water = dynamic_cast<DisplayContainer&>(inStage<SanctuaryView>()->child(2)).child(0);
  const double before = water.rotation;
  world.advance(5);
  EXPECT_NEAR(water.rotation - before, 60, 0.5);
  EXPECT_EQ(pose(), start);
  EXPECT_EQ(fountain.fountain->frame(), frame);
}

TEST_F(CutScenes, ChimneysSmokeOnlyWithEffects) {
  world.hand().waitForMap();
  for (const bool effects : {true, false}) {
    world.send(GameEvent::TOGGLE_VISUAL_FX, effects);
    world.get<GameDataController>().playerData->isNightTime = true;
    world.hand().beginScene(61);
    EXPECT_EQ(std::ranges::count_if(
                  stage().children(),
                  [](const auto& node) { return dynamic_cast<const Emitter*>(node.get()) != nullptr; }),
              effects ? 4 : 0);
    world.advance(2);
    touch(*stage().btnSkip);
    ASSERT_TRUE(mapAnswers());
  }
}

}  // namespace

#include <nlohmann/json.hpp>

#include "GameWorld.h"
#include "engine/display/Clip.h"
#include "engine/sound/MusicShelf.h"
#include "engine/text/Label.h"
#include "media/AssetSets.h"
#include "player/Player.h"
#include "shell/DisplayRoot.h"
#include "story/Backdrops.h"
#include "story/CutSceneController.h"
#include "story/CutSceneMediator.h"
#include "words/CutSceneEvent.h"

namespace {

// Asks for the scene after a win, with a table of its own.
struct Question {
  GameWorld world{{}, [](Container& wiring) {
                    addPlayer(wiring);
                    wiring.bean<CutSceneModel>();
                    wiring.bean<CutSceneController>();
                  }};
  PlayerDataVO& player = *world.get<GameDataController>().playerData;

  void useTable(const std::string& records) {
    world.get<CutSceneModel>().cutSceneObject =
        CutSceneModel::parse(nlohmann::json::parse(R"({"cutScene": [)" + records + "]}"));
  }
  // The music tells one scene from the other; "none" if the answer says so, "" if there is no answer.
  std::string answer(int levelReached) {
    player.lastCutSceneLevel = levelReached;
    std::string found;
    Dispatcher& events = world.engine().wiring.events();
    const void* wait = events.once(
        CutSceneEvent::CUT_SCENE_TRANSITION_ENABLED,
        [&](const std::shared_ptr<const CutSceneRecord>& scene) { found = scene ? scene->snd : "none"; });
    world.send(CutSceneEvent::CHECK_FOR_CUTSCENE, 1);
    events.remove(wait);
    return found;
  }
};

std::string scene(const std::string& music, const std::string& more) {
  return R"({"snd": ")" + music + R"(", "backGround": "BG_SeaGate", "scene": [], )" + more + "}";
}
std::string chooser(const std::string& level, const std::string& condition, const std::string& branches) {
  return R"({"level": )" + level + R"(, "condition": ")" + condition + R"(", "branch": [)" + branches + "]}";
}

TEST(CutSceneTable, TheFirstRecordOfALevelDecides) {
  Question question;
  question.useTable(scene("six", R"("level": "6")") + "," + scene("seven", R"("level": 7)") + "," +
                    chooser("8", "timeofday", scene("day", R"("val": "day")")) + "," +
                    scene("late", R"("level": "8")") + "," +
                    chooser("9", "weather", scene("rain", R"("val": "day")")));
  EXPECT_EQ(question.answer(5), "none");
  EXPECT_EQ(question.answer(6), "six");
  EXPECT_EQ(question.answer(7), "seven");
  EXPECT_EQ(question.answer(8), "day");
  EXPECT_EQ(question.answer(9), "none") << "nobody knows that condition";
  question.player.isNightTime = true;
  EXPECT_EQ(question.answer(8), "none") << "though another record would have one";
}

TEST(CutSceneTable, RankChoosesTheLastBranchThatFits) {
  const auto at = [](const std::string& val) { return scene("from " + val, R"("val": )" + val); };
  Question question;
  question.useTable(chooser("2", "rank", at("-1") + "," + at("8") + "," + at("15")) + "," +
                    chooser("3", "rank", at("8") + "," + at("-1")) + "," + chooser("4", "rank", at("8")));
  const auto answers = [&](int rank) {
    question.player.playerRank.assign(1, {});
    question.player.playerRank[0].lvl = rank;
    return question.answer(2) + ", " + question.answer(3) + ", " + question.answer(4);
  };
  EXPECT_EQ(answers(3), "from -1, from -1, none");
  EXPECT_EQ(answers(10), "from 8, from -1, from 8");
  EXPECT_EQ(answers(20), "from 15, from -1, from 8");
}

// What playback relies on, in the scenes that the game tells.
TEST(CutSceneTable, EverySceneCanBePlayed) {
  GameWorld world;
  world.hand().waitForMap();
  std::vector<std::shared_ptr<const CutSceneRecord>> scenes;
  for (const auto& entry : world.get<CutSceneModel>().cutSceneObject) {
    if (entry.scene) scenes.push_back(entry.scene);
    for (const auto& branch : entry.branches) scenes.push_back(branch.scene);
  }
  ASSERT_EQ(scenes.size(), 26u);
  for (const auto& scene : scenes) {
    SCOPED_TRACE(scene->backGround + ": " + scene->scene.at(0).text);
    for (const std::string& set : assetsOfCutScene(scene->backGround))
      world.game().assets.enqueue("textures/1" + set);
    world.game().assets.load();
    world.game().assets.finishLoading();
    EXPECT_EQ(Backdrop::named(scene->backGround).name, scene->backGround);
    EXPECT_FALSE(world.get<MusicShelf>().find(scene->snd).empty());
    world.get<CutSceneMediator>().currentCutSceneNode = scene;
    auto stage = make<CutSceneView>(Backdrop::named(scene->backGround));
    world.game().root->addChild(stage);
    for (const auto& frame : scene->scene) {
      EXPECT_EQ(frame.fades, &frame == &scene->scene.back());
      if (frame.fades) continue;
      EXPECT_NE(frame.vazer.place, frame.ravuvaz.place) << frame.text;
      EXPECT_LT(frame.vazer.pose, stage->vazer.forward->frameCount());
      EXPECT_LT(frame.ravuvaz.pose, stage->ravuvaz.forward->frameCount());
      EXPECT_LT(frame.tail, stage->tail->frameCount());
      stage->say(frame.text);
      stage->boxText->setBox({stage->boxText->box().width, 0});
      EXPECT_LT(stage->boxText->height(), 160) << frame.text << " reaches below the button";
    }
    stage->removeFromParent();
  }
}

}  // namespace

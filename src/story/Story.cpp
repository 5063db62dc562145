#include "story/Story.h"

#include "shell/GameViews.h"
#include "story/CutSceneController.h"
#include "story/CutSceneMediator.h"
#include "story/CutSceneModel.h"
#include "story/Fountain.h"
#include "story/Sanctuary.h"

void addStory(Container& wiring) {
  wiring.bean<CutSceneModel>();
  wiring.bean<CutSceneController>();
  const auto& story = wiring.bean<CutSceneMediator>();
  const auto inSanctuary = [&story] { return story.currentCutSceneNode->backGround == "BG_Sanctuary"; };
  const auto shaft = [&story] {
    return story.currentCutSceneNode->lightShaft ? FountainView::Shaft::sun : FountainView::Shaft::hidden;
  };
  wiring.get<GameViews>().cutScene = {
      [=] { return inSanctuary() ? make<SanctuaryView>() : nullptr; },
      [=] { return inSanctuary() ? make<FountainView>(shaft()) : nullptr; },
      [&story] { return make<CutSceneView>(Backdrop::named(story.currentCutSceneNode->backGround)); }};
}

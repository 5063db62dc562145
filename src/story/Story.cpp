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
  const auto& scenes = wiring.bean<CutSceneMediator>();
  const auto inSanctuary = [&scenes] { return scenes.currentCutSceneNode->backGround == "BG_Sanctuary"; };
  wiring.get<GameViews>().cutScene = {
      [=]() -> std::shared_ptr<View> { return inSanctuary() ? make<SanctuaryView>() : nullptr; },
      [=, &scenes]() -> std::shared_ptr<View> {
        return inSanctuary()
                   ? make<FountainView>(scenes.currentCutSceneNode->lightShaft ? FountainView::Shaft::sun
                                                                               : FountainView::Shaft::hidden)
                   : nullptr;
      },
      [&scenes] { return make<CutSceneView>(Backdrop::named(scenes.currentCutSceneNode->backGround)); }};
}

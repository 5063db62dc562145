#include "shell/StageEdges.h"

#include "engine/assets/Assets.h"

std::vector<PictureRef> loadStageEdges() {
  Assets assets({});
  assets.enqueue("textures/1StageEdge");
  assets.load();
  assets.finishLoading();
  return assets.pictures("StageEdge/");
}

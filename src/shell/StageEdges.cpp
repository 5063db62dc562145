#include "shell/StageEdges.h"

#include "engine/assets/Assets.h"

std::vector<PictureRef> loadStageEdges() {
  Assets assets({});
  for (const char* path : {"textures/1StageSides", "textures/1StageEnds"}) assets.enqueue(path);
  assets.load();
  assets.finishLoading();
  return assets.pictures("StageEdge/");
}

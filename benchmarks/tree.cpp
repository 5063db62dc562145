// Walking 10,000 nodes that stand still, and collecting their quads.
#include <cstdio>

#include "Timing.h"
#include "engine/display/Image.h"
#include "engine/display/Stage.h"
#include "engine/display/Texture.h"

int main() {
  constexpr int groups = 100, perGroup = 99;  // each group is a node too
  const auto picture = std::make_shared<Picture>(Picture{
      "", 56, 56, {2, 2, 52, 52}, 0, 0, 1, 1, std::make_shared<Texture>(1, 1, [] { return Pixels{~0u}; })});
  const auto stage = make<Stage>();
  for (int i = 0; i < groups; ++i) {
    auto& group = stage->add<DisplayContainer>();
    group.moveTo(i % 10 * 100, i / 10 * 70);
    for (int k = 0; k < perGroup; ++k) group.add<Image>(picture).moveTo(k % 10 * 5, k / 10 * 5);
  }
  Canvas canvas({0, 0, Stage::stageWidth, Stage::stageHeight});
  const double time = medianTimeOf(300, [&] {
    canvas.clear();
    stage->render(canvas, {});
  });
  std::printf("tree %.4f us\n", time * 1000 / (groups * (perGroup + 1)));
}

// One step of time for all that moves on a busy stage.
#include <cstdio>

#include "BusyStage.h"
#include "Timing.h"
#include "engine/Engine.h"
#include "engine/motion/Tween.h"

int main() {
  BusyStage scene;
  Engine engine;
  scene.build(*engine.stage);
  scene.pose(*engine.stage);
  for (const auto& node : engine.stage->children())
    tween(engine.clocks.global, node, 1, Ease::quadOut)
        ->moveTo(node->x + 20, node->y + 20)
        .to(Property::rotation, 90)
        .fadeTo(0.5)
        .repeat(0, true);
  std::printf("step %.4f ms\n", medianTimeOf(600, [&] { engine.step(); }));
}

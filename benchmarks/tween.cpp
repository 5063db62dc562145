// One step of 10,000 tweens that move a node each.
#include "engine/motion/Tween.h"

#include <cstdio>

#include "Allocations.h"
#include "Timing.h"
#include "engine/display/Quad.h"

int main() {
  constexpr int count = 10000;
  AnimationClock clock;
  for (int i = 0; i < count; ++i) tween(clock, make<Quad>(1, 1), 1000, Ease::cubicOut)->moveTo(i, i);
  clock.advance();
  const long before = allocations;
  for (int i = 0; i < 100; ++i) clock.advance();
  const long during = allocations - before;
  const double time = medianTimeOf(300, [&] { clock.advance(); });
  std::printf("tween_allocations %ld a_step\ntween %.4f us\n", during / 100, time * 1000 / count);
}

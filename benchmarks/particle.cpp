// One step of 10,000 particles, births and deaths included.
#include <cstdio>

#include "Allocations.h"
#include "Timing.h"
#include "engine/display/Emitter.h"
#include "engine/motion/AnimationClock.h"

int main() {
  constexpr int count = 10000;
  AnimationClock clock;
  ParticleStyle style;
  style.rate = count;
  style.most = count;
  style.life = 1;
  style.lifeSpread = 0.3;
  style.speed = 50;
  style.angleSpread = 180;
  style.spin = 90;
  style.gravityY = 20;
  const auto emitter = make<Emitter>(style, nullptr);
  emitter->start();
  clock.add(*emitter);
  for (int i = 0; i < 200; ++i) clock.advance();
  const long before = allocations;
  const double time = medianTimeOf(300, [&] { clock.advance(); });
  // The list of times is ours.
  std::printf("particle_allocations %ld a_step\nparticle %.4f us\n", (allocations - before) / 300,
              time * 1000 / static_cast<double>(emitter->count()));
}

#pragma once
#include <cmath>
#include <cstdint>
#include <random>

// A source of chance. Seeded by the system in the game, by hand in tests.
class Random {
 public:
  explicit Random(std::uint64_t seed = std::random_device{}()) : engine_(seed) {}
  void seed(std::uint64_t seed) { engine_.seed(seed); }

  // Uniform in [0, 1).
  double next() { return static_cast<double>(engine_() >> 11) * 0x1.0p-53; }
  // One of 0 to count - 1.
  int below(int count) { return static_cast<int>(std::floor(next() * count)); }

 private:
  std::mt19937_64 engine_;
};

#pragma once
#include <cstdint>
#include <filesystem>
#include <vector>

#include "engine/sound/Speaker.h"

// A loudspeaker that keeps what it would have played, a sixtieth of a second in each step.
class Listener : public Speaker {
 public:
  using Speaker::Speaker;

  void step() override;
  // Writes all since the last call as a WAV file; throws std::runtime_error when that fails.
  void save(const std::filesystem::path& file);

 private:
  std::vector<std::int16_t> heard_;
};

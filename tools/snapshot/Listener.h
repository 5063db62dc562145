#pragma once
#include <cstdint>
#include <filesystem>
#include <string>
#include <vector>

#include "engine/sound/Speaker.h"

// A loudspeaker that keeps what it would have played, a sixtieth of a second in each step, and a list of what
// was asked for.
class Listener : public Speaker {
 public:
  using Speaker::Speaker;

  Channel play(const std::string& name, Sound how) override;
  Channel playMusic(const std::filesystem::path& track, Music how) override;
  void stop(Channel channel) override;
  void step() override;
  // Writes all since the last call as a WAV file, and the list beside it; throws std::runtime_error when that
  // fails.
  void save(const std::filesystem::path& file);

 private:
  std::vector<std::int16_t> heard_;
  std::string list_;
  Channel music_ = Channel::none;

  void note(const std::string& what, Channel channel);
};

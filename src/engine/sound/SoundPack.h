#pragma once
#include <cstdint>
#include <span>
#include <string>
#include <unordered_map>

#include "engine/sound/MappedFile.h"

// All short sounds of the game in one file, as plain samples: nothing is decoded, neither at the start
// nor when a sound is played. sound/src/pack.hpp describes the file. A missing or damaged file is an empty
// pack.
class SoundPack {
 public:
  static constexpr int rate = 44100;  // samples a second
  // Two sides, equally long. All but the widest sounds are the same on both, and stored once.
  struct Sound {
    std::span<const std::int16_t> left, right;
  };

  explicit SoundPack(const std::filesystem::path& path);

  // Empty when there is no such sound.
  Sound find(const std::string& name) const;
  std::size_t size() const { return sounds_.size(); }

 private:
  MappedFile file_;
  std::unordered_map<std::string, Sound> sounds_;
};

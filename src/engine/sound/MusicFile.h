#pragma once
#include <filesystem>
#include <memory>

#include "engine/sound/Mixer.h"

// A piece of music in Ogg Vorbis, decoded while it plays.
class MusicFile : public MusicSource {
 public:
  // Null when the file can't be played; the reason is logged.
  static std::unique_ptr<MusicFile> open(const std::filesystem::path& path);
  ~MusicFile() override;

  std::size_t length() const override;
  std::size_t position() const override;
  std::size_t read(float* out, std::size_t frames) override;
  void rewind() override;

 private:
  struct Stream;
  explicit MusicFile(std::unique_ptr<Stream> stream);
  std::unique_ptr<Stream> stream_;
};

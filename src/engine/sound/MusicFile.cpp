#include "engine/sound/MusicFile.h"

#include <vorbis/vorbisfile.h>

#include <algorithm>
#include <cstring>
#include <iostream>

#include "engine/sound/MappedFile.h"

struct MusicFile::Stream {
  explicit Stream(const std::filesystem::path& path) : file(path) {}
  ~Stream() {
    if (open) ov_clear(&decoder);
  }

  MappedFile file;
  std::size_t at = 0;  // bytes
  OggVorbis_File decoder{};
  bool open = false;
};

std::unique_ptr<MusicFile> MusicFile::open(const std::filesystem::path& path) {
  auto stream = std::make_unique<Stream>(path);
  const ov_callbacks calls{
      [](void* out, std::size_t size, std::size_t count, void* data) -> std::size_t {
        Stream& from = *static_cast<Stream*>(data);
        const std::size_t bytes = std::min(size * count, from.file.bytes().size() - from.at);
        if (bytes > 0) std::memcpy(out, from.file.bytes().data() + from.at, bytes);
        from.at += bytes;
        return bytes / size;
      },
      [](void* data, ogg_int64_t offset, int whence) {
        Stream& from = *static_cast<Stream*>(data);
        const auto size = static_cast<ogg_int64_t>(from.file.bytes().size());
        const ogg_int64_t base = whence == SEEK_SET   ? 0
                                 : whence == SEEK_END ? size
                                                      : static_cast<ogg_int64_t>(from.at);
        if (base + offset < 0 || base + offset > size) return -1;
        from.at = static_cast<std::size_t>(base + offset);
        return 0;
      },
      nullptr, [](void* data) { return static_cast<long>(static_cast<Stream*>(data)->at); }};
  stream->open = ov_open_callbacks(stream.get(), &stream->decoder, nullptr, 0, calls) == 0;
  const vorbis_info* info = stream->open ? ov_info(&stream->decoder, -1) : nullptr;
  if (!info || info->rate != Mixer::rate || info->channels != 2 || ov_pcm_total(&stream->decoder, -1) <= 0) {
    std::cerr << path.string() << ": not a piece of music that can be played\n";
    return nullptr;
  }
  return std::unique_ptr<MusicFile>(new MusicFile(std::move(stream)));
}

MusicFile::MusicFile(std::unique_ptr<Stream> stream) : stream_(std::move(stream)) {}
MusicFile::~MusicFile() = default;

std::size_t MusicFile::length() const {
  return static_cast<std::size_t>(ov_pcm_total(&stream_->decoder, -1));
}

std::size_t MusicFile::position() const {
  return static_cast<std::size_t>(std::max<ogg_int64_t>(0, ov_pcm_tell(&stream_->decoder)));
}

std::size_t MusicFile::read(float* out, std::size_t frames) {
  std::size_t done = 0;
  while (done < frames) {
    float** sides = nullptr;
    const long count = ov_read_float(&stream_->decoder, &sides, static_cast<int>(frames - done), nullptr);
    if (count == OV_HOLE) continue;  // a damaged spot: what comes after it may still be good
    if (count <= 0) break;
    for (long n = 0; n < count; ++n) {
      *out++ = sides[0][n];
      *out++ = sides[1][n];
    }
    done += static_cast<std::size_t>(count);
  }
  return done;
}

void MusicFile::rewind() {
  ov_pcm_seek(&stream_->decoder, 0);
}

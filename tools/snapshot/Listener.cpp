#include "Listener.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <cstdio>
#include <fstream>
#include <stdexcept>
#include <utility>

#include "engine/motion/Steps.h"

Listener::Channel Listener::play(const std::string& name, Sound how) {
  const Channel channel = Speaker::play(name, std::move(how));
  note(name, channel);
  return channel;
}

Listener::Channel Listener::playMusic(const std::filesystem::path& track, Music how) {
  how.next = [this, next = std::move(how.next)] {
    const std::filesystem::path following = next ? next() : "";
    if (!following.empty()) note(following.stem().string(), music_);
    return following;
  };
  music_ = Speaker::playMusic(track, std::move(how));
  note(track.stem().string(), music_);
  return music_;
}

void Listener::stop(Channel channel) {
  Speaker::stop(channel);
  if (channel != Channel::none) note("stop", channel);
}

// Seconds since the recording began, what, and the number of its channel; 0 when it found none.
void Listener::note(const std::string& what, Channel channel) {
  std::array<char, 32> time{};
  std::snprintf(time.data(), time.size(), "%8.3f  ", static_cast<double>(heard_.size()) / 2 / Mixer::rate);
  list_ += time.data() + what + "  " + std::to_string(static_cast<std::uint32_t>(channel)) + "\n";
}

void Listener::step() {
  Speaker::step();
  std::array<float, 2 * Mixer::rate / stepsPerSecond> buffer;
  mix(buffer);
  for (const float sample : buffer)
    heard_.push_back(static_cast<std::int16_t>(std::lround(std::clamp(sample, -1.0f, 1.0f) * 32767)));
}

void Listener::save(const std::filesystem::path& path) {
  std::ofstream file(path, std::ios::binary);
  const auto number = [&file](std::uint32_t value, int bytes) {
    for (int i = 0; i < bytes; ++i) file.put(static_cast<char>(value >> 8 * i));
  };
  constexpr std::uint32_t pcm = 1, channels = 2, frame = 2 * channels;
  const auto size = static_cast<std::uint32_t>(heard_.size() * 2);
  file << "RIFF";
  number(36 + size, 4);
  file << "WAVEfmt ";
  number(16, 4);
  number(pcm, 2);
  number(channels, 2);
  number(Mixer::rate, 4);
  number(Mixer::rate * frame, 4);
  number(frame, 2);
  number(16, 2);
  file << "data";
  number(size, 4);
  for (const std::int16_t sample : heard_) number(static_cast<std::uint16_t>(sample), 2);
  heard_.clear();
  std::ofstream(std::filesystem::path(path).replace_extension("txt")) << list_;
  list_.clear();
  if (!file) throw std::runtime_error("can't write " + path.string());
}

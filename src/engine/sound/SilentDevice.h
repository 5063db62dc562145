#pragma once
#include <vector>

#include "engine/sound/SoundDevice.h"

// Plays where nobody listens, as in tests. The steps are its only clock; what waits for the end of a sound
// goes on as ever.
class SilentDevice : public SoundDevice {
 public:
  static constexpr int places = 32;
  static constexpr double musicSeconds = 90;  // of each piece

  // `seconds` gives the length of a sound, 0 when there is none of that name. Without a pack to ask, every
  // name lasts half a second.
  explicit SilentDevice(std::function<double(const std::string&)> seconds = nullptr)
      : seconds_(std::move(seconds)) {}

  bool has(const std::string& name) const override { return seconds_ && seconds_(name) > 0; }
  Channel play(const std::string& name, Sound how) override;
  Channel playMusic(const std::filesystem::path& track, Music how) override;
  void setVolume(Channel, double) override {}
  void stop(Channel channel) override;
  void setMasterVolume(double) override {}
  void hold(bool) override {}  // no steps come meanwhile
  void step() override;

 private:
  struct Playing {
    Channel channel;
    double left;  // steps, all repeats included
    std::function<void()> ended;
    std::function<std::filesystem::path()> next;
    bool music;
  };
  std::function<double(const std::string&)> seconds_;
  std::vector<Playing> playing_;
  std::uint32_t last_ = 0;
};

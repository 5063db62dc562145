#pragma once
#include <map>
#include <string>
#include <vector>

#include "engine/sound/SilentDevice.h"

// A silent device that remembers what was played.
class SoundRecorder : public SilentDevice {
 public:
  using SilentDevice::SilentDevice;

  std::vector<std::string> started;  // names of sounds and of tracks, in order
  std::map<Channel, double> volumes;
  Channel last = Channel::none;
  std::vector<Channel> stopped;
  bool full = false;  // no free channel for short sounds

  // What was started since the last call, as one text.
  std::string log() {
    std::string text;
    for (const std::string& name : started) text += (text.empty() ? "" : " ") + name;
    started.clear();
    return text;
  }

  Channel play(const std::string& name, Sound how) override {
    const double volume = how.volume;
    return full ? Channel::none : note(name, volume, SilentDevice::play(name, std::move(how)));
  }
  Channel playMusic(const std::filesystem::path& track, Music how) override {
    const double volume = how.volume;
    if (how.next) {
      how.next = [this, next = std::move(how.next)] {
        const std::filesystem::path path = next();
        started.push_back(path.stem());
        return path;
      };
    }
    return note(track.stem(), volume, SilentDevice::playMusic(track, std::move(how)));
  }
  void stop(Channel channel) override {
    stopped.push_back(channel);
    SilentDevice::stop(channel);
  }
  void setVolume(Channel channel, double volume) override { volumes[channel] = volume; }

 private:
  Channel note(const std::string& name, double volume, Channel channel) {
    if (channel == Channel::none) return channel;
    started.push_back(name);
    volumes[channel] = volume;
    return last = channel;
  }
};

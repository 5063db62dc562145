#include "engine/sound/SilentDevice.h"

#include <algorithm>
#include <utility>

#include "engine/motion/Steps.h"

SoundDevice::Channel SilentDevice::play(const std::string& name, Sound how) {
  const double seconds = seconds_ ? seconds_(name) : 0.5;
  const auto sounds =
      std::count_if(playing_.begin(), playing_.end(), [](const Playing& one) { return !one.music; });
  if (seconds <= 0 || sounds == places) return Channel::none;
  const double steps = seconds * stepsPerSecond * (1.0 + how.repeats);
  playing_.push_back({Channel{++last_}, steps, std::move(how.ended), nullptr, false});
  return playing_.back().channel;
}

SoundDevice::Channel SilentDevice::playMusic(const std::filesystem::path&, Music how) {
  std::erase_if(playing_, [](const Playing& one) { return one.music; });
  const double steps = musicSeconds * stepsPerSecond;
  playing_.push_back({Channel{++last_}, steps, std::move(how.ended), std::move(how.next), true});
  return playing_.back().channel;
}

void SilentDevice::stop(Channel channel) {
  std::erase_if(playing_, [&](const Playing& one) { return one.channel == channel; });
}

void SilentDevice::step() {
  for (Playing& one : playing_) --one.left;
  const auto isOver = [](const Playing& one) { return one.left <= 0; };
  for (auto found = playing_.begin();
       (found = std::find_if(playing_.begin(), playing_.end(), isOver)) != playing_.end();) {
    Playing one = std::move(*found);  // its notice may start and stop others
    playing_.erase(found);
    if (one.next && !one.next().empty()) {
      one.left += musicSeconds * stepsPerSecond;
      playing_.push_back(std::move(one));
    } else if (one.ended) {
      one.ended();
    }
  }
}

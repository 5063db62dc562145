#pragma once
#include <cstdint>
#include <filesystem>
#include <functional>
#include <memory>
#include <string>

// Plays short sounds by their names and music from files, up to 32 at once. Nothing here fails loudly: what
// can't be played gives no channel. Volumes go from 0 to 1. All calls and all notices are on the main thread;
// notices come from `step`.
class SoundDevice {
 public:
  // Names one sound that plays. When it is over, the name means nothing and may still be used.
  enum class Channel : std::uint32_t { none };

  struct Sound {
    double volume = 1;
    int repeats = 0;                   // plays after the first one
    std::function<void()> ended = {};  // told after a natural end, never after `stop`
    double music = 1;                  // its share that is heard meanwhile: it steps back for what matters
  };
  static constexpr double behindSpeech = 0.5, behindFanfare = 0.25;

  struct Music {
    double volume = 1;
    // Asked shortly before the end for the track that follows without a gap; an empty answer ends the music.
    std::function<std::filesystem::path()> next = {};
    std::function<void()> ended = {};
  };

  virtual ~SoundDevice() = default;

  // Whether the pack holds a sound of this name.
  virtual bool has(const std::string& name) const = 0;

  // Gives `none` when there is no such sound or no free channel.
  virtual Channel play(const std::string& name, Sound how) = 0;
  virtual Channel playMusic(const std::filesystem::path& track, Music how) = 0;
  virtual void setVolume(Channel channel, double volume) = 0;
  virtual void stop(Channel channel) = 0;

  // Above the volumes of all channels.
  virtual void setMasterVolume(double volume) = 0;

  // Nobody listens: everything stands still in the middle of a note, and later goes on there.
  virtual void hold(bool held) = 0;

  // Runs in each step of the game, on no clock that can be purged.
  virtual void step() = 0;

  // Opens the loudspeaker, with the short sounds of a pack. Until there is one the device is silent, but its
  // sounds last as long as they would.
  static std::unique_ptr<SoundDevice> open(const std::filesystem::path& pack);
};

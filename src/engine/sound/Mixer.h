#pragma once
#include <array>
#include <cstdint>
#include <memory>
#include <mutex>
#include <span>
#include <vector>

#include "engine/sound/SoundPack.h"

// A piece of music. Frames are pairs of a left and a right sample, 44100 a second.
class MusicSource {
 public:
  virtual ~MusicSource() = default;
  virtual std::size_t length() const = 0;
  virtual std::size_t position() const = 0;
  // Writes up to `frames` of them; 0 at the end.
  virtual std::size_t read(float* out, std::size_t frames) = 0;
  virtual void rewind() = 0;
};

// Adds up what plays. The loudspeaker's thread calls `mix`, the game's thread all else. Up to 32 short sounds
// and one piece of music at a time. Volumes glide within a few milliseconds, so nothing clicks.
class Mixer {
 public:
  using Id = std::uint32_t;  // never 0, never used twice
  static constexpr int places = 32;
  static constexpr int rate = SoundPack::rate;

  // Gives 0 when all places are taken. Meanwhile only this share of the music is heard.
  Id play(const SoundPack::Sound& sound, double volume, int repeats, double music = 1);
  // What played before is cut off.
  Id playMusic(std::unique_ptr<MusicSource> music, double volume);
  void setVolume(Id id, double volume);
  void stop(Id id);
  void setMasterVolume(double volume);
  // Fades out, and from then on nothing moves until it is let go.
  void hold(bool held);

  // True once, about a quarter of a second before the music ends.
  bool musicWantsNext();
  // What the same channel plays from the very moment at which its music ends; null plays it once more.
  void follow(std::unique_ptr<MusicSource> next);

  // The sounds that have ended by themselves since the last call, first started first.
  std::vector<Id> takeEnded();

  // Fills a buffer of left and right samples.
  void mix(std::span<float> out);

 private:
  struct Voice {
    Id id = 0;  // 0: free
    SoundPack::Sound sound;
    std::size_t at = 0;
    int repeats = 0;
    std::unique_ptr<MusicSource> music;
    float gain = 0, volume = 0;  // now, and where it glides to
    bool stopping = false;       // free as soon as it is silent
    float besides = 1;           // the share of the music that is heard meanwhile
  };
  enum class Next { unasked, asked, again, other };

  std::mutex mutex_;
  std::array<Voice, places> sounds_;
  Voice music_, leaving_;  // leaving_: the end of a track rings into the next one
  std::unique_ptr<MusicSource> following_;
  Next next_ = Next::unasked;
  float masterGain_ = 1, masterVolume_ = 1;
  float musicGain_ = 1, effectsGain_ = 1;  // lower while something matters more
  float effectsPeak_ = 0;                  // of the last moments
  bool held_ = false;
  float heldGain_ = 1;
  Id last_ = 0;
  std::vector<Id> ended_;
  std::vector<float> scratch_;

  Voice* find(Id id);
  void mixSounds(std::span<float> out);
  void mixSound(Voice& voice, std::span<float> out);
  void mixMusic(Voice& voice, std::span<float> out);
  void changeTrack(std::span<float> rest);
  void free(Voice& voice);
};

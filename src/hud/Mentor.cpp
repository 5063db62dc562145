#include "hud/Mentor.h"

#include "engine/assets/Assets.h"

namespace {
constexpr std::string_view syllables = "1101101011011100110101101110110100";  // open or shut
constexpr int stepsEach = 6;
constexpr const char* poses[] = {"Welcoming", "Warning", "Delighted", "Sorrowful"};
}  // namespace

Mentor::Mentor(const Assets& assets, SoundDevice& device) : assets_(assets), device_(device) {
  touchable = false;
}

void Mentor::setPose(Pose pose) {
  const std::string name = std::string("MC_VazerMessages/") + poses[static_cast<int>(pose)];
  pictures_ = {assets_.picture(name + "_0000"), assets_.picture(name + "_0001")};
  silence();
}

void Mentor::speak(const std::string& line, double volume) {
  steps_ = 0;
  on(DisplayEvent::STEP, this, &Mentor::moveLips);
  const auto ended = [mentor = std::weak_ptr(shared_from_this())] {
    if (const auto speaker = mentor.lock()) static_cast<Mentor&>(*speaker).shutMouth();
  };
  voice_ = device_.play(line, {.volume = volume, .ended = ended, .music = SoundDevice::behindSpeech});
}

void Mentor::silence() {
  device_.stop(voice_);
  shutMouth();
}

void Mentor::shutMouth() {
  setPicture(pictures_[0]);
  off(DisplayEvent::STEP, this);
}

void Mentor::moveLips() {
  const std::size_t syllable = steps_++ / stepsEach;
  if (syllable >= syllables.size()) return shutMouth();
  setPicture(pictures_[syllables[syllable] == '1']);
}

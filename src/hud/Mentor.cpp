#include "hud/Mentor.h"

#include "engine/assets/Assets.h"

namespace {
constexpr std::string_view syllables = "1101101011011100110101101110110100";  // open or shut
constexpr int stepsEach = 6;
constexpr const char* poses[] = {"Welcoming", "Warning", "Delighted", "Sorrowful"};
}  // namespace

Mentor::Mentor(const Assets& assets) : assets_(assets) {
  touchable = false;
}

void Mentor::setPose(Pose pose) {
  const std::string name = std::string("MC_VazerMessages/") + poses[static_cast<int>(pose)];
  pictures_ = {assets_.picture(name + "_0000"), assets_.picture(name + "_0001")};
  silence();
}

void Mentor::speak() {
  steps_ = 0;
  on(DisplayEvent::STEP, this, &Mentor::moveLips);
}

void Mentor::silence() {
  setPicture(pictures_[0]);
  off(DisplayEvent::STEP, this);
}

void Mentor::moveLips() {
  const std::size_t syllable = steps_++ / stepsEach;
  if (syllable >= syllables.size()) return silence();
  setPicture(pictures_[syllables[syllable] == '1']);
}

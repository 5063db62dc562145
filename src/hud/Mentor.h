#pragma once
#include <array>
#include <string>

#include "engine/display/Image.h"
#include "engine/sound/SoundDevice.h"

class Assets;

// The keeper of the surge pool, who speaks to the player. Takes no touches.
class Mentor : public Image {
 public:
  enum class Pose { welcoming, warning, delighted, sorrowful };
  Mentor(const Assets& assets, SoundDevice& device);

  void setPose(Pose pose);
  void speak(const std::string& line, double volume);  // his lips move as long as it lasts
  void silence();

 private:
  const Assets& assets_;
  SoundDevice& device_;
  SoundDevice::Channel voice_ = SoundDevice::Channel::none;
  std::array<PictureRef, 2> pictures_;  // with his mouth shut, and open
  int steps_ = 0;

  void moveLips();
  void shutMouth();
};

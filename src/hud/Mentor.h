#pragma once
#include <array>

#include "engine/display/Image.h"

class Assets;

// The keeper of the surge pool, who speaks to the player. Takes no touches.
class Mentor : public Image {
 public:
  enum class Pose { welcoming, warning, delighted, sorrowful };
  explicit Mentor(const Assets& assets);

  void setPose(Pose pose);
  void speak();  // moves his lips for the length of a sentence or two
  void silence();

 private:
  const Assets& assets_;
  std::array<PictureRef, 2> pictures_;  // with his mouth shut, and open
  int steps_ = 0;

  void moveLips();
};

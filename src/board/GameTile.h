#pragma once
#include <string>

#include "engine/display/DisplayContainer.h"

class AnimationClock;
class Assets;
class Image;

// One tile of the board's floor: a cell, or a plate of gold, platinum or glass upon it. Unseen until it is
// added to the board with "ADD".
class GameTile : public DisplayContainer {
 public:
  // `clip` is the tile's name in the level data, `color` the one of the time of day.
  GameTile(const Assets& assets, AnimationClock& clock, const std::string& clip, const std::string& color);

  int col = 0, row = 0;

  // "ADD" grows it in, "FADE" takes it away for good, "PULSE" lets it light up once. Others do nothing.
  void playTileState(std::string_view state);

 private:
  AnimationClock& clock_;
  std::shared_ptr<Image> tile_, tint_;
};

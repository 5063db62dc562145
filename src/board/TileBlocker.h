#pragma once
#include "engine/display/Clip.h"
#include "engine/display/DisplayContainer.h"

// The obstacles that can lie on a board item, in the order in which a blow meets them.
enum class Lock { chain, ice, snowflake, stone, surgeStone };
inline constexpr int lockKinds = 5;

enum class Force { oneStep, whole };

// A lock on a board item. Shows how many hits it still takes.
class TileBlocker : public DisplayContainer {
 public:
  TileBlocker(std::shared_ptr<Clip> clip, int stateStep);

  int stateStep() const { return stateStep_; }  // hits left
  void crack() { clip_->setFrame(--stateStep_ - 1); }

 private:
  const std::shared_ptr<Clip> clip_;
  int stateStep_;
};

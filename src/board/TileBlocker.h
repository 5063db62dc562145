#pragma once
#include "board/LockKinds.h"
#include "engine/display/Clip.h"
#include "engine/display/DisplayContainer.h"

// A lock on a board item. Shows how many hits it still takes.
class TileBlocker : public DisplayContainer {
 public:
  TileBlocker(Lock lock, std::shared_ptr<Clip> clip, int stateStep);

  const Lock lock;
  const LockKind& kind() const { return kindOf(lock); }
  int stateStep() const { return stateStep_; }  // hits left
  void crack() { clip_->setFrame(--stateStep_ - 1); }

 private:
  const std::shared_ptr<Clip> clip_;
  int stateStep_;
};

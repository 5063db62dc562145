#pragma once
#include "engine/display/Clip.h"
#include "engine/display/DisplayContainer.h"

// A lock on a board item: chain, ice, stone, surge stone or snowflake. Shows how many hits it still takes.
class TileBlocker : public DisplayContainer {
 public:
  TileBlocker(std::shared_ptr<Clip> clip, int stateStep);

  int stateStep() const { return stateStep_; }  // hits left
  bool decrementStateStep() { return --stateStep_ == 0; }
  void cleanUp();

  // A hit that the lock survives. Each acts only while the lock has hits to spare, and leaves counting them
  // to `decrementStateStep`.
  void playBreakChainClip();
  void playCrackIceClip();
  void playCrackSnowClip();
  void playBreakStoneClip();

 private:
  std::shared_ptr<Clip> clip_;
  int stateStep_;

  bool crack(int mostHits);
};

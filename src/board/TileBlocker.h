#pragma once
#include <optional>
#include <string_view>

#include "engine/display/Clip.h"
#include "engine/display/DisplayContainer.h"

// The obstacles that can lie on a board item, in the order in which a blow meets them.
enum class Lock { chain, ice, snowflake, stone, surgeStone };
inline constexpr int lockKinds = 5;

enum class Force { oneStep, whole };

struct LockKind {
  std::string_view name;  // in the level files
  const char* pictures;   // with so many hits left, from one on
  int mostHits;
};
const LockKind& kindOf(Lock lock);
std::optional<Lock> lockNamed(std::string_view name);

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

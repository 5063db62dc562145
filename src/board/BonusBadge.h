#pragma once
#include "engine/display/Clip.h"
#include "engine/display/DisplayContainer.h"

// A badge on a piece: matching the piece earns what the badge promises.
class BonusBadge : public DisplayContainer {
 public:
  explicit BonusBadge(std::shared_ptr<Clip> clip) : clip_(std::move(clip)) {
    touchable = false;
    addChild(clip_);
  }
  Clip& clip() const { return *clip_; }

 private:
  std::shared_ptr<Clip> clip_;
};

class PieceTimeBonus : public BonusBadge {
  using BonusBadge::BonusBadge;
};
class PieceTurnBonus : public BonusBadge {
  using BonusBadge::BonusBadge;
};

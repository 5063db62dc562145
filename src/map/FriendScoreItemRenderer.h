#pragma once
#include "engine/display/DisplayContainer.h"

class Label;
class LumarixTheme;
class Quad;
struct FriendScore;

// A row of the friends' scores.
class FriendScoreItemRenderer : public DisplayContainer {
 public:
  static constexpr double width = 290, height = 60;
  explicit FriendScoreItemRenderer(LumarixTheme& theme);

  void show(int index, const FriendScore& score);

 private:
  Quad &blackShade_, &whiteShade_;  // rows take turns
  Label *place_, *name_, *score_;
};

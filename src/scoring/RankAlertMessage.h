#pragma once
#include "engine/display/DisplayContainer.h"

class LumarixTheme;
struct Rank;

// The banner that tells of a new rank. Whoever shows awards moves it in and out.
class RankAlertMessage : public DisplayContainer {
 public:
  RankAlertMessage(LumarixTheme& theme, const Rank& rank);
};

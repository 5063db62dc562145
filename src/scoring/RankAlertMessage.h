#pragma once
#include "engine/display/DisplayContainer.h"

class LumarixTheme;
struct Rank;

// The banner that tells of a new rank. Whoever shows awards moves it in and out.
class RankAlertMessage : public DisplayContainer {
 public:
  // With a crest where no board in play lies below it.
  RankAlertMessage(LumarixTheme& theme, const Rank& rank, bool hasCrest);
};

#pragma once
#include "player/Badge.h"
#include "progression/CollectionItem.h"

// A badge with its title, grey until it is earned. As long as a finger rests on it, a callout tells what to
// do for it, and how far the player has come.
class BadgeItemRenderer : public CollectionItem {
 public:
  // `current` is the count that the badge is about.
  BadgeItemRenderer(LumarixTheme& theme, Badge badge, int current);

 private:
  LumarixTheme& theme_;
  Badge badge_;
  int current_;

  std::shared_ptr<Callout> showCalloutOverlay() const;
};

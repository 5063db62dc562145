#pragma once
#include "engine/display/DisplayContainer.h"

class LumarixTheme;
struct Badge;

// The banner that tells of a new badge. Whoever shows awards moves it in and out.
class BadgeAlertMessage : public DisplayContainer {
 public:
  BadgeAlertMessage(LumarixTheme& theme, const Badge& badge);
};

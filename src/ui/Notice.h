#pragma once
#include <functional>
#include <string>

#include "engine/display/DisplayContainer.h"

class LumarixTheme;

// A sheet with something that the player has to read. OKAY takes it away; then `read` runs.
class Notice : public DisplayContainer {
 public:
  static constexpr double width = 460, height = 330;
  Notice(LumarixTheme& theme, const std::string& text, std::function<void()> read);
};

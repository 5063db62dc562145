#pragma once
#include <SDL.h>
#include <gtest/gtest.h>

#include "engine/app/Screen.h"

// A window without a screen, by default half as large as the stage. Null where no OpenGL can be had; `reason`
// says why.
inline std::unique_ptr<Screen> openTestScreen(std::string& reason, int width = 512, int height = 384) {
  SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "offscreen", SDL_HINT_OVERRIDE);
  try {
    return std::make_unique<Screen>("test", width, height);
  } catch (const std::exception& error) {
    reason = error.what();
    return nullptr;
  }
}

#include "engine/app/Keyboard.h"

#include <SDL.h>
#include <gtest/gtest.h>

#include <SDL_syswm.h>  // the last: X11's macros would spoil others

namespace {
TEST(Keyboard, IsTakenByWhoeverGrabsIt) {
  const struct {
    const char* what;
    int type, mode, detail;
    std::optional<bool> taken;
  } cases[] = {
      {"the screen is locked", FocusOut, NotifyGrab, NotifyNonlinear, true},
      {"and is free again", FocusIn, NotifyUngrab, NotifyNonlinear, false},
      {"the window gets the focus behind the lock", FocusIn, NotifyWhileGrabbed, NotifyNonlinear, true},
      {"the player comes back", FocusIn, NotifyNormal, NotifyNonlinear, false},
      {"and leaves", FocusOut, NotifyNormal, NotifyNonlinear, std::nullopt},
      {"the mouse passes", FocusIn, NotifyNormal, NotifyPointer, std::nullopt},
      {"a key", KeyPress, 0, 0, std::nullopt},
  };
  for (const auto& [what, type, mode, detail, taken] : cases) {
    SDL_SysWMmsg message{};
    message.subsystem = SDL_SYSWM_X11;
    XFocusChangeEvent& told = message.msg.x11.event.xfocus;
    told.type = type;
    told.mode = mode;
    told.detail = detail;
    SDL_Event event{};
    event.type = SDL_SYSWMEVENT;
    event.syswm.msg = &message;
    EXPECT_EQ(keyboardTaken(event), taken) << what;
  }
}
}  // namespace

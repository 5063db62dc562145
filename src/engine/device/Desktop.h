#pragma once
#include <string>

#include "engine/device/Device.h"

// What a desktop can do for a game. Web pages and mails open in the player's own programs. Reminders are kept
// by the session's service manager, so they come also after the game has closed, and not after a log-out.
struct DesktopSettings {
  std::string reportsFile = {};  // gets a line for each report; without one there are no reports
  std::string ratingPage = {};   // without one nobody can rate
  std::string title = {};        // of reminders
};
Device desktopDevice(const DesktopSettings& settings);

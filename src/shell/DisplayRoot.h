#pragma once
#include "engine/display/DisplayContainer.h"

// Holds all that the game shows, in call order: the current view, and over it pushed views, panels, pop-ups
// and the dimmer. Only the fade to black and the speaking mentor lie above it, on the stage itself.
class DisplayRoot : public DisplayContainer {
 public:
  struct PopUp {
    bool modal = true;     // nothing beneath takes touches until it is gone
    bool centred = false;  // by its bounds at this moment
  };
  void addPopUp(std::shared_ptr<DisplayObject> panel, PopUp how);
  // Takes a panel away, with its blocker; returns it. Null when it isn't shown here.
  std::shared_ptr<DisplayObject> removePopUp(DisplayObject& panel);
};

#pragma once
#include "engine/display/View.h"

// Holds the banner that is being shown; empty otherwise. Takes no touches.
class AlertQueView : public View {
 public:
  AlertQueView() { touchable = false; }
};

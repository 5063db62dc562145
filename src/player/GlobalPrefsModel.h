#pragma once

#include "engine/wiring/Container.h"

// What all players of this device share. The storage loads and saves it.
class GlobalPrefsModel : public Bean {
 public:
  // 0 to 1
  double musicVolume = 0.5;
  double fxVolume = 0.5;
  double voVolume = 0.5;
  bool visualFxOn = true;
};

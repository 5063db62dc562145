#pragma once
#include "engine/display/View.h"

struct Clocks;

// Covers the stage with black in one second, clears it in another, and is gone.
class FadeToBlack : public View {
 public:
  static constexpr double secondsToBlack = 1;

  void wire(Wiring& wiring) override;
  void postConstruct() override;

 private:
  Clocks* clocks_ = nullptr;
};

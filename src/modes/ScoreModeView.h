#pragma once
#include "engine/display/Image.h"
#include "engine/display/View.h"

class LumarixTheme;
class ScoreModeController;

// The panel of a score level: the points to reach, below a crown in which gold rises as they come.
class ScoreModeView : public View {
 public:
  void wire(Wiring& wiring) override;
  void postConstruct() override;
  void preDestroy() override { teardown(*this, true); }

 private:
  LumarixTheme* theme_ = nullptr;
  ScoreModeController* mode_ = nullptr;
  Image* gold_ = nullptr;
  double risen_ = 0;  // as a share of the goal

  void rise();
};

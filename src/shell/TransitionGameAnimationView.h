#pragma once
#include "engine/display/Image.h"
#include "engine/display/View.h"

class Assets;
class LumarixTheme;
struct LoadingTip;

// The shutters that hide each change between map, level and story: two gates, a ring of gold bars that fills
// while they are shut, and a tip.
// TransitionGameAnimationMediator moves them.
class TransitionGameAnimationView : public View {
 public:
  void wire(Wiring& wiring) override;
  void postConstruct() override;

  // Adds the next bar of the ring, 0 to 11; six belong to each gate.
  Image& addGoldBar(int index);

  static constexpr int dustClouds = 16;
  // One puff out of the seam; it fades out with its maker's tween.
  Image& addDust(Point place);

  void setUpNextTip(const LoadingTip& tip);

  DisplayObject* curtain = nullptr;  // unseen; takes all touches from the first moment until the gates open
  Image* leftGate = nullptr;
  Image* rightGate = nullptr;
  DisplayContainer* leftBars = nullptr;
  DisplayContainer* rightBars = nullptr;
  DisplayContainer* tip = nullptr;  // only when there is one

 private:
  Assets* assets_ = nullptr;
  LumarixTheme* theme_ = nullptr;
};

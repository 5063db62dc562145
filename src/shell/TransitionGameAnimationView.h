#pragma once
#include "engine/display/Image.h"
#include "engine/display/View.h"

class Assets;

// The shutters that hide each change between map, level and story: two gates, a ring of gold bars that fills
// while they are shut, and a tip. TransitionGameAnimationMediator moves them.
class TransitionGameAnimationView : public View {
 public:
  void wire(Wiring& wiring) override;
  void postConstruct() override;

  // Adds the next bar of the ring, 0 to 11; six belong to each gate.
  Image& addGoldBar(int index);

  Image* leftGate = nullptr;
  Image* rightGate = nullptr;
  DisplayContainer* leftBars = nullptr;
  DisplayContainer* rightBars = nullptr;

 private:
  Assets* assets_ = nullptr;
};

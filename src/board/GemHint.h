#pragma once
#include "engine/display/DisplayContainer.h"
#include "engine/wiring/Container.h"
#include "words/BoardRequests.h"

class AnimationClock;
class Assets;
class HintController;
struct Clocks;

// Two arrows that sway between a piece and the cell to move it to.
class GemHint : public DisplayContainer {
 public:
  GemHint(const Assets& assets, AnimationClock& clock, const DisplayGemHintVO& hint);
};

class DisplayGemHintCommand : public Command<DisplayGemHintVO> {
 public:
  void wire(Wiring& wiring) override;
  void execute(const DisplayGemHintVO& hint) override;

 private:
  HintController* hints_ = nullptr;
  Assets* assets_ = nullptr;
  Clocks* clocks_ = nullptr;
};

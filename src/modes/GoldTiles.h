#pragma once
#include "engine/wiring/Container.h"
#include "modes/CountPanel.h"

// The goal of a melting level: all gold tiles that it has laid.
class ConsumeItemController : public Bean {
 public:
  void wire(Wiring& wiring) override;

  int itemGoal = 0;  // known when the floor is laid
  int itemCurrentCount = 0;

 private:
  void count();
};

class ConsumeItemView : public CountPanel {
 public:
  ConsumeItemView() : CountPanel("HUD_PlayModes/Consume_0000", "GB_Tiles/Gold_0000") {}
  void wire(Wiring& wiring) override;

 private:
  ConsumeItemController* mode_ = nullptr;

  int done() const override { return mode_->itemCurrentCount; }
  int goal() const override { return mode_->itemGoal; }
};

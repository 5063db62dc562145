#pragma once
#include "board/BoardRequests.h"
#include "engine/wiring/Container.h"

class EffectKit;

// Shows what a cell has earned: the amount pops up, bounces and floats away.
class ShowFlourishCommand : public Command<ShowFlourishVO> {
 public:
  void wire(Wiring& wiring) override { wiring.inject(kit_); }
  void execute(const ShowFlourishVO& request) override;

 private:
  EffectKit* kit_ = nullptr;
};

// Lets a picture, already in its place, rise and fade away.
void riseAndFade(const EffectKit& kit, const std::shared_ptr<DisplayObject>& picture);

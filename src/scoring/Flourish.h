#pragma once
#include "board/BoardRequests.h"
#include "media/EffectKit.h"

// Shows what a cell has earned: the amount pops up, bounces and floats away.
class ShowFlourishCommand : public EffectCommand<ShowFlourishVO> {
 public:
  void execute(const ShowFlourishVO& request) override;
};

// Lets a picture, already in its place, rise and fade away.
void riseAndFade(const EffectKit& kit, const std::shared_ptr<DisplayObject>& picture);

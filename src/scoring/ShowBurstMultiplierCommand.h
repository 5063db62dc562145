#pragma once
#include "media/EffectKit.h"
#include "words/BoardRequests.h"

class GlobalPrefsModel;
class TextRoom;

// "x2", "x3" and so on pops up over a later run of a cascade, in a ring of stars of the run's colour.
class ShowBurstMultiplierCommand : public EffectCommand<ShowBurstMultiplierVO> {
 public:
  void wire(Wiring& wiring) override;
  void execute(const ShowBurstMultiplierVO& request) override;

 private:
  GlobalPrefsModel* preferences_ = nullptr;
  TextRoom* room_ = nullptr;
};

#pragma once
#include "engine/display/View.h"

class Assets;
struct Clocks;

// The hall of the fountain. Water turns in its three pools and shows through the holes of the painting.
class SanctuaryView : public View {
 public:
  void wire(Wiring& wiring) override;
  void postConstruct() override;
  void preDestroy() override;

 private:
  Assets* assets_ = nullptr;
  Clocks* clocks_ = nullptr;
};

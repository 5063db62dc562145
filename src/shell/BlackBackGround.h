#pragma once
#include "engine/display/View.h"

struct Clocks;
class Quad;

// The dimmer behind panels: a black layer over the whole stage that fades to 40 %. Takes no touches, and
// stays until its owner removes it.
class BlackBackGround : public View {
 public:
  BlackBackGround();

  void fadeIn();
  void fadeOut();

  void wire(Wiring& wiring) override;
  void postConstruct() override;  // fades in

 private:
  Clocks* clocks_ = nullptr;
  Quad& quad_;

  void fadeTo(double opacity);
};

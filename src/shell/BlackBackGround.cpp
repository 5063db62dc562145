#include "shell/BlackBackGround.h"

#include "engine/display/Quad.h"
#include "engine/motion/Clocks.h"
#include "engine/motion/Tween.h"
#include "engine/wiring/Container.h"
#include "words/Constants.h"

BlackBackGround::BlackBackGround()
    : quad_(add<Quad>(Constants::stageWidth, Constants::stageHeight, Color::of(0))) {
  touchable = false;
  quad_.opacity = 0;
}

void BlackBackGround::wire(Wiring& wiring) {
  wiring.inject(clocks_);
}

void BlackBackGround::postConstruct() {
  fadeIn();
}

void BlackBackGround::fadeIn() {
  if (clocks_) fadeTo(0.4);
}

void BlackBackGround::fadeOut() {
  if (clocks_) fadeTo(0);
}

// A fade that still runs goes on beneath: the later one has the last word in each step.
void BlackBackGround::fadeTo(double opacity) {
  tween(clocks_->global, quad_, 0.35)->fadeTo(opacity);
}

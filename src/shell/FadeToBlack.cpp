#include "shell/FadeToBlack.h"

#include "engine/display/Quad.h"
#include "engine/motion/Clocks.h"
#include "engine/motion/Tween.h"
#include "engine/wiring/Container.h"
#include "words/Constants.h"

void FadeToBlack::wire(Wiring& wiring) {
  wiring.inject(clocks_);
}

void FadeToBlack::postConstruct() {
  touchable = false;
  auto& quad = add<Quad>(Constants::stageWidth, Constants::stageHeight, Color::of(0));
  quad.opacity = 0;
  tween(clocks_->global, quad, secondsToBlack)->fadeTo(1);
  tween(clocks_->global, quad, 1)->delay(secondsToBlack).fadeTo(0).onComplete([this] { removeFromParent(); });
}

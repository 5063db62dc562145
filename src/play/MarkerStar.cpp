#include "play/MarkerStar.h"

#include "engine/assets/Assets.h"
#include "engine/display/Image.h"
#include "engine/motion/Tween.h"

MarkerStar::MarkerStar(const Assets& assets, AnimationClock& clock, double remaining)
    : value(remaining),
      clock_(clock),
      shadow_(make<Image>(assets.picture("HUD_TimerAE/StarShadow_0000"))),
      star_(make<Image>(assets.picture("HUD_TimerAE/Star_0000"))) {
  shadow_->y = 7;
  addChild(shadow_);
  addChild(star_);
  touchable = false;
}

void MarkerStar::fadeStar() {
  tween(clock_, star_, 1, Ease::cubicOut)->fadeTo(0);
}

void MarkerStar::turnOffShadow() {
  shadow_->visible = false;
}

void MarkerStar::removedFromStage() {
  star_->dispose();
  shadow_->dispose();
}

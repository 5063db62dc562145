#include "map/GoldenKey.h"

#include "engine/assets/Assets.h"
#include "engine/display/Image.h"
#include "engine/motion/Tween.h"
#include "map/UnlockBurst.h"
#include "words/GameEvent.h"
#include "words/SoundEvent.h"

namespace {
constexpr double windowWidth = 170, windowHeight = 80;
constexpr Point keyPanel{870, 40};
constexpr double keyholeX = 28, keyholeY = 25;  // from the corner of the button behind the gate
}  // namespace

GoldenKey::GoldenKey(const Assets& assets, AnimationClock& clock)
    : assets_(assets),
      clock_(clock),
      window_(add<DisplayContainer>()),
      key_(window_.add<Image>(assets.picture("MAP_LevelKey/0000"))) {
  visible = touchable = false;
  window_.clip = Rectangle{0, 0, windowWidth, windowHeight};
  window_.setPivot(windowWidth / 2, windowHeight / 2);
}

void GoldenKey::startKeyUnlockAnimation(const DisplayObject& button) {
  const Point corner = button.originIn(*this), keyhole{corner.x + keyholeX, corner.y + keyholeY};
  // The window ends at the keyhole: what goes farther has gone into it.
  const double end = keyhole.x - windowWidth / 2;
  const auto sound = [this](const char* effect) {
    return [this, effect] { bubble(SoundEvent::PLAY_SOUND_FX, effect); };
  };

  window_.moveTo(keyPanel.x, keyPanel.y);
  window_.setScale(0.75);
  window_.rotation = 45;
  tween(clock_, window_, 1, Ease::cubicOut)
      ->delay(0.25)
      .moveTo(end - 66, keyhole.y)
      .scaleTo(1)
      .to(Property::rotation, 0)
      .onStart(sound(SoundEvent::PLAY_SOUND_TEXT_SLIDE));
  tween(clock_, window_, 0.15)
      ->delay(1.25)
      .to(Property::x, end)
      .onStart([this, keyhole, breakSound = sound(SoundEvent::FX_LOCK_BREAK)] {
        breakSound();
        addUnlockBurst(*this, keyhole, assets_, clock_,
                       [this] { bubble(GameEvent::END_KEY_UNLOCK_ANIMATION); });
      })
      .onComplete(sound(SoundEvent::FX_REWARD));
  tween(clock_, key_, 0.1)->delay(1.4).to(Property::x, 75);
  tween(clock_, window_, 0.25)->delay(1.65).fadeTo(0.01);
}

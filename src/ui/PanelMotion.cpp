#include "ui/PanelMotion.h"

#include "engine/display/DisplayObject.h"
#include "engine/motion/Tween.h"
#include "words/SoundEvent.h"

namespace {
constexpr double motionSeconds = 0.5, outside = 1.2, belowScreen = 800;
}

void openPanel(AnimationClock& clock, DisplayObject& panel, const PanelPlace& place) {
  panel.touchable = false;
  panel.opacity = 0;
  panel.setScale(outside);
  panel.setPivot(place.middle.x, place.middle.y);
  panel.moveTo(place.place.x, place.place.y);
  tween(clock, panel, motionSeconds, Ease::backOut)
      ->scaleTo(1)
      .fadeTo(1)
      .delay(place.delay)
      .onComplete([&panel, opened = place.opened] {
        panel.touchable = true;
        if (opened) opened();
      });
}

void closePanel(AnimationClock& clock, DisplayObject& panel, std::function<void()> closed) {
  panel.touchable = false;
  tween(clock, panel, motionSeconds, Ease::backIn)->scaleTo(outside).fadeTo(0).onComplete(std::move(closed));
}

void raisePanel(AnimationClock& clock, DisplayObject& panel, double delay) {
  panel.touchable = false;
  panel.y = belowScreen;
  panel.bubble(SoundEvent::PLAY_SOUND_FX, SoundEvent::FX_MENU_FLY);
  tween(clock, panel, motionSeconds, Ease::backOut)->to(Property::y, 50).delay(delay).onComplete([&panel] {
    panel.touchable = true;
  });
}

void sinkPanel(AnimationClock& clock, DisplayObject& panel, std::function<void()> gone) {
  panel.touchable = false;
  panel.bubble(SoundEvent::PLAY_SOUND_FX, SoundEvent::FX_MENU_FLY_BACK);
  tween(clock, panel, motionSeconds, Ease::backIn)->to(Property::y, belowScreen).onComplete(std::move(gone));
}

#include "ui/PanelMotion.h"

#include "engine/display/DisplayObject.h"
#include "engine/motion/Tween.h"

namespace {
constexpr double seconds = 0.5, outside = 1.2;
}

void openPanel(AnimationClock& clock, DisplayObject& panel, const PanelPlace& place) {
  panel.touchable = false;
  panel.opacity = 0;
  tween(clock, panel, seconds, Ease::backOut)
      ->scaleTo(1)
      .fadeTo(1)
      .delay(place.delay)
      .onStart([&panel, place] {  // not before: its size may still change
        const Rectangle bounds = panel.localBounds();
        panel.setPivot(bounds.width / 2 + place.pivotX, bounds.height / 2 + place.pivotY);
        panel.moveTo(place.x, place.y);
        panel.setScale(outside);
      })
      .onComplete([&panel] { panel.touchable = true; });
}

void closePanel(AnimationClock& clock, DisplayObject& panel, std::function<void()> closed) {
  panel.touchable = false;
  tween(clock, panel, seconds, Ease::backIn)->scaleTo(outside).fadeTo(0).onComplete(std::move(closed));
}

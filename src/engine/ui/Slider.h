#pragma once
#include "engine/display/DisplayContainer.h"
#include "engine/display/Image.h"
#include "engine/ui/SlicedImage.h"

namespace ControlEvent {
inline constexpr EventType<double> CHANGE{"change"};  // the new value, at each step of a drag
}

// A knob on a track, for a value from 0 to 1 in twenty steps. A touch anywhere on the track takes the knob
// there.
class Slider : public DisplayContainer {
 public:
  struct Look {
    PictureRef track, knob, knobDown;
    double left = 0, middle = 0;  // cuts of the track
    double width = 0, height = 0;
    double overrun = 0;  // how far the knob goes beyond both ends
  };
  explicit Slider(Look look);

  double value() const { return static_cast<double>(step_) / steps; }
  void setValue(double value);  // tells nobody

  Rectangle localBounds() const override;

 protected:
  DisplayObject* hitInside(Point own) override;

 private:
  static constexpr int steps = 20;
  Look look_;
  Image& knob_;
  int step_ = 0;
  double grip_ = 0;  // from the knob's left edge to the finger

  double travel() const;
  void touched(const Touch& touch);
};

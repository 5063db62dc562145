#pragma once
#include "engine/display/DisplayContainer.h"
#include "engine/motion/Easing.h"

namespace ControlEvent {
inline constexpr EventType<> END_INTERACTION{"endInteraction"};  // the finger has left
inline constexpr EventType<> SCROLL_COMPLETE{"scrollComplete"};  // it has come to rest
}  // namespace ControlEvent

// A window onto something larger, which the finger pulls along. Let go of, it glides and slows down; a finger
// stops it; it never leaves the edges of its content. What the finger came down on keeps the touch until the
// finger is so far from there that it can't mean it any more.
class ScrollContainer : public DisplayContainer {
 public:
  static constexpr double tapReach = 65;  // in each direction; a touch that ends nearer is a tap

  ScrollContainer(double width, double height);

  DisplayContainer& content() const { return *content_; }
  void setContentSize(double width, double height);

  Point scrollPosition() const { return {-content_->x, -content_->y}; }
  void setScrollPosition(Point position);         // at once, and as far as the content reaches
  void scrollTo(Point position, double seconds);  // on the way it can be stopped by a finger
  void stop();

  bool isScrolling() const {
    return state_ == State::dragged || state_ == State::gliding || state_ == State::led;
  }
  // The present touch has stopped a fast glide, and means nothing else.
  bool hasCaught() const { return hasCaught_; }

  Rectangle localBounds() const override { return window_; }

 private:
  enum class State { still, held, dragged, gliding, led };
  Rectangle window_;
  DisplayContainer* content_;
  double contentWidth_ = 0, contentHeight_ = 0;

  State state_ = State::still;
  bool hasCaught_ = false;
  bool isOurs_ = false;  // the touch: nobody else gets it any more
  Point start_;          // where the finger came down
  Point finger_;         // where it was last
  Point speed_;          // pixels a step
  Point measured_;       // the position one step ago
  Point from_, to_;
  double share_ = 0, sharePerStep_ = 0;  // of a way that was asked for

  Point nearest(Point position) const;  // that the content reaches
  void touched(const Touch& touch);
  void step();
  void rest();
};

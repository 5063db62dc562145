#pragma once
#include <functional>
#include <string>

#include "engine/display/DisplayObject.h"

class Engine;

// Touches the stage along the ways that a finger takes. Time passes only where seconds are given.
class Finger {
 public:
  // `step` lets one step of time pass; by default the engine's.
  explicit Finger(Engine& engine, std::function<void()> step = {});

  void press(Point at);
  // In a straight line; with no time for it, as a flick that is over within one step.
  void moveTo(Point to, double seconds = 0);
  void lift();

  void tap(Point at);
  void drag(Point from, Point to, double seconds = 0);

  void wait(double seconds);
  // False when it hasn't come to pass after `atMost` seconds.
  [[nodiscard]] bool waitUntil(const std::function<bool()>& done, double atMost = 60);

  // The topmost button, or whatever else, that shows this text or picture; null when nothing does.
  DisplayObject* find(const std::string& textOrPicture) const;
  // The middle of a thing, wherever it is on the stage.
  static Point middleOf(const DisplayObject& thing);

 private:
  Engine& engine_;
  std::function<void()> step_;
  Point at_;
};

#pragma once
#include <memory>
#include <vector>

#include "engine/display/Geometry.h"
#include "engine/wiring/Container.h"

class DisplayContainer;
class DisplayObject;

// Texts over the board that lay across each other couldn't be read: the later one makes room.
class TextRoom : public Bean {
 public:
  // The first of these places in the layer where the text, grown to so many times its size, covers no other
  // one; the first of all when there is none. From now on others keep clear of it.
  Point find(const std::shared_ptr<DisplayObject>& text, double size, const DisplayContainer& layer,
             const std::vector<Point>& places);
  // It has faded, and may be covered.
  void forget(const DisplayObject& text);

 private:
  struct Shown {
    std::weak_ptr<DisplayObject> text;
    Point half;  // of its full size
  };
  std::vector<Shown> shown_;

  bool isFree(Point middle, Point half) const;
};

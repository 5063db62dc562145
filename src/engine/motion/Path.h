#pragma once
#include <vector>

#include "engine/display/Geometry.h"

// A curve from a tween's start to its last point.
class Path {
 public:
  // Passes through every point in turn, at even speed from point to point.
  static Path through(std::vector<Point> points);
  // One Bezier curve: all points but the last bend it, the last is its end.
  static Path bent(std::vector<Point> points);

  void startAt(Point start) {
    points_.front() = start;
    measure();
  }
  Point at(double share) const;  // 0 is the start, 1 the end; a little outside is fine

 private:
  bool through_ = false;
  std::vector<Point> points_;   // with the start in front
  std::vector<double> length_;  // straight length up to each point

  Path(bool passThrough, std::vector<Point> points);
  void measure();
  Point atThrough(double share) const;
};

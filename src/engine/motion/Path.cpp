#include "engine/motion/Path.h"

#include <algorithm>
#include <cassert>
#include <cmath>

Path Path::through(std::vector<Point> points) {
  return {true, std::move(points)};
}
Path Path::bent(std::vector<Point> points) {
  return {false, std::move(points)};
}

Path::Path(bool passThrough, std::vector<Point> points) : through_(passThrough), points_(std::move(points)) {
  assert(!points_.empty() && "a path needs an end");
  points_.insert(points_.begin(), Point{});
  measure();
}

void Path::measure() {
  if (!through_) return;
  length_.assign(1, 0);
  for (std::size_t i = 1; i < points_.size(); ++i)
    length_.push_back(length_.back() +
                      std::hypot(points_[i].x - points_[i - 1].x, points_[i].y - points_[i - 1].y));
}

Point Path::at(double share) const {
  if (share == 1) return points_.back();
  if (through_) return atThrough(share);
  // de Casteljau: the control points are few
  Point work[8];
  const std::size_t count = std::min<std::size_t>(points_.size(), 8);
  std::copy_n(points_.begin(), count, work);
  for (std::size_t level = count - 1; level > 0; --level)
    for (std::size_t i = 0; i < level; ++i)
      work[i] = {work[i].x + (work[i + 1].x - work[i].x) * share,
                 work[i].y + (work[i + 1].y - work[i].y) * share};
  return work[0];
}

Point Path::atThrough(double share) const {
  const double way = share * length_.back();
  std::size_t i = 1;
  while (i + 1 < points_.size() && way > length_[i]) ++i;
  const double piece = length_[i] - length_[i - 1];
  const double t = piece > 0 ? (way - length_[i - 1]) / piece : 1;
  const Point a = points_[i - 1], b = points_[i];
  const Point before = i > 1 ? points_[i - 2] : a, after = i + 1 < points_.size() ? points_[i + 1] : b;
  auto curve = [t](double p, double q, double r, double s) {
    return q + 0.5 * t * (r - p + t * (2 * p - 5 * q + 4 * r - s + t * (3 * (q - r) + s - p)));
  };
  return {curve(before.x, a.x, b.x, after.x), curve(before.y, a.y, b.y, after.y)};
}

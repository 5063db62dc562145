#include "engine/display/Geometry.h"

Matrix Matrix::inverse() const {
  const double determinant = a * d - b * c;
  if (determinant == 0) return {0, 0, 0, 0, -1e9, -1e9};
  const double k = 1 / determinant;
  return {d * k, -b * k, -c * k, a * k, (c * ty - d * tx) * k, (b * tx - a * ty) * k};
}

Rectangle Matrix::boundsOf(const Rectangle& r) const {
  const Point corners[] = {apply({r.x, r.y}), apply({r.right(), r.y}), apply({r.x, r.bottom()}),
                           apply({r.right(), r.bottom()})};
  double left = corners[0].x, right = left, top = corners[0].y, bottom = top;
  for (Point p : corners) {
    left = std::min(left, p.x);
    right = std::max(right, p.x);
    top = std::min(top, p.y);
    bottom = std::max(bottom, p.y);
  }
  return {left, top, right - left, bottom - top};
}

#pragma once
#include <algorithm>

struct Point {
  double x = 0, y = 0;
  friend bool operator==(const Point&, const Point&) = default;
};

struct Rectangle {
  double x = 0, y = 0, width = 0, height = 0;

  double right() const { return x + width; }
  double bottom() const { return y + height; }
  bool empty() const { return width <= 0 || height <= 0; }
  bool contains(Point p) const { return p.x >= x && p.y >= y && p.x < right() && p.y < bottom(); }

  // The smallest rectangle around both; an empty one adds nothing.
  Rectangle united(const Rectangle& other) const {
    if (empty()) return other;
    if (other.empty()) return *this;
    const double l = std::min(x, other.x), t = std::min(y, other.y);
    return {l, t, std::max(right(), other.right()) - l, std::max(bottom(), other.bottom()) - t};
  }
  Rectangle intersected(const Rectangle& other) const {
    const double l = std::max(x, other.x), t = std::max(y, other.y);
    return {l, t, std::max(0.0, std::min(right(), other.right()) - l),
            std::max(0.0, std::min(bottom(), other.bottom()) - t)};
  }
  friend bool operator==(const Rectangle&, const Rectangle&) = default;
};

// Maps a point of one coordinate system into another: x' = a x + c y + tx, y' = b x + d y + ty.
struct Matrix {
  double a = 1, b = 0, c = 0, d = 1, tx = 0, ty = 0;

  Point apply(Point p) const { return {a * p.x + c * p.y + tx, b * p.x + d * p.y + ty}; }

  // First `inner`, then this.
  Matrix operator*(const Matrix& inner) const {
    return {a * inner.a + c * inner.b, b * inner.a + d * inner.b,        a * inner.c + c * inner.d,
            b * inner.c + d * inner.d, a * inner.tx + c * inner.ty + tx, b * inner.tx + d * inner.ty + ty};
  }

  // A matrix that flattens everything has no inverse; then every point maps to far outside.
  Matrix inverse() const;

  // The upright rectangle around the image of `r`.
  Rectangle boundsOf(const Rectangle& r) const;
};

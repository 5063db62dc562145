#include "engine/motion/Easing.h"

#include <cmath>
#include <numbers>

namespace Ease {
namespace {
constexpr double overshoot = 1.70158;  // a tenth of the way beyond the end

double inOut(Easing in, double t) {
  return t < 0.5 ? in(2 * t) / 2 : 1 - in(2 - 2 * t) / 2;
}
}  // namespace

double linear(double t) {
  return t;
}
double quadIn(double t) {
  return t * t;
}
double quadOut(double t) {
  return 1 - quadIn(1 - t);
}
double quadInOut(double t) {
  return inOut(quadIn, t);
}
double cubicIn(double t) {
  return t * t * t;
}
double cubicOut(double t) {
  return 1 - cubicIn(1 - t);
}
double cubicInOut(double t) {
  return inOut(cubicIn, t);
}
double backIn(double t) {
  return t * t * ((overshoot + 1) * t - overshoot);
}
double backOut(double t) {
  return 1 - backIn(1 - t);
}
double backInOut(double t) {
  return inOut(backIn, t);
}

double bounceOut(double t) {
  constexpr double n = 7.5625, d = 2.75;
  auto bounce = [&](double middle, double floor) { return n * (t - middle / d) * (t - middle / d) + floor; };
  if (t < 1 / d) return bounce(0, 0);
  if (t < 2 / d) return bounce(1.5, 0.75);
  if (t < 2.5 / d) return bounce(2.25, 0.9375);
  return bounce(2.625, 0.984375);
}

double elasticInOut(double t) {
  if (t <= 0) return 0;
  if (t >= 1) return 1;
  constexpr double period = 0.45;
  const double wave = std::sin((2 * t - 1 - period / 4) * 2 * std::numbers::pi / period);
  return t < 0.5 ? -0.5 * std::exp2(10 * (2 * t - 1)) * wave : 0.5 * std::exp2(-10 * (2 * t - 1)) * wave + 1;
}
}  // namespace Ease

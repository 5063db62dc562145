#pragma once

// Maps the share of a tween's time (0 to 1) to the share of its way.
using Easing = double (*)(double);

namespace Ease {
double linear(double t);
double quadIn(double t);
double quadOut(double t);
double quadInOut(double t);
double cubicIn(double t);
double cubicOut(double t);
double cubicInOut(double t);
double backIn(double t);
double backOut(double t);
double backInOut(double t);
double bounceOut(double t);
double elasticInOut(double t);
}  // namespace Ease

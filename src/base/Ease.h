#pragma once

/// Curves that a movement follows: each maps the time gone by (0 to 1) to the way gone by.
using Ease = double (*)(double);

namespace ease {
double linear(double t);
double quadIn(double t);
double quadOut(double t); ///< what a tween uses when it is told nothing
double quadInOut(double t);
double cubicIn(double t);
double cubicOut(double t);
double cubicInOut(double t);
double quartIn(double t);
double quartOut(double t);
double quartInOut(double t);
double quintIn(double t);
double quintOut(double t);
double quintInOut(double t);
double sineIn(double t);
double sineOut(double t);
double sineInOut(double t);
double expoIn(double t);
double expoInOut(double t);
double circIn(double t);
double circOut(double t);
double backIn(double t); ///< draws back first, overshoot 1.70158
double backOut(double t);
double backOutIn(double t);
double elasticOut(double t);
double bounceOut(double t);
}

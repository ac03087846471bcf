#include "base/Ease.h"

#include <cmath>
#include <numbers>

namespace ease {
namespace {
constexpr double pi = std::numbers::pi;
constexpr double overshoot = 1.70158;

double power(double t, int degree)
{
    double result = t;
    while (--degree) result *= t;
    return result;
}
double out(Ease in, double t)
{
    return 1 - in(1 - t);
}
double inOut(Ease in, double t)
{
    return t < 0.5 ? in(2 * t) / 2 : 1 - in(2 - 2 * t) / 2;
}
}

// clang-format off
double linear(double t) { return t; }
double quadIn(double t) { return power(t, 2); }
double quadOut(double t) { return out(quadIn, t); }
double quadInOut(double t) { return inOut(quadIn, t); }
double cubicIn(double t) { return power(t, 3); }
double cubicOut(double t) { return out(cubicIn, t); }
double cubicInOut(double t) { return inOut(cubicIn, t); }
double quartIn(double t) { return power(t, 4); }
double quartOut(double t) { return out(quartIn, t); }
double quartInOut(double t) { return inOut(quartIn, t); }
double quintIn(double t) { return power(t, 5); }
double quintOut(double t) { return out(quintIn, t); }
double quintInOut(double t) { return inOut(quintIn, t); }
double sineIn(double t) { return 1 - std::cos(t * pi / 2); }
double sineOut(double t) { return std::sin(t * pi / 2); }
double sineInOut(double t) { return (1 - std::cos(t * pi)) / 2; }
double expoIn(double t) { return t <= 0 ? 0 : std::exp2(10 * (t - 1)); }
double expoInOut(double t) { return inOut(expoIn, t); }
double circIn(double t) { return 1 - std::sqrt(1 - t * t); }
double circOut(double t) { return out(circIn, t); }
double backIn(double t) { return t * t * ((overshoot + 1) * t - overshoot); }
double backOut(double t) { return out(backIn, t); }
double backOutIn(double t) { return t < 0.5 ? backOut(2 * t) / 2 : 0.5 + backIn(2 * t - 1) / 2; }
// clang-format on

double elasticOut(double t)
{
    if (t <= 0 || t >= 1) return t <= 0 ? 0 : 1;
    return std::exp2(-10 * t) * std::sin((t - 0.075) * 2 * pi / 0.3) + 1;
}

double bounceOut(double t)
{
    constexpr double strength = 7.5625, width = 2.75;
    if (t < 1 / width) return strength * t * t;
    if (t < 2 / width) return strength * power(t - 1.5 / width, 2) + 0.75;
    if (t < 2.5 / width) return strength * power(t - 2.25 / width, 2) + 0.9375;
    return strength * power(t - 2.625 / width, 2) + 0.984375;
}
}

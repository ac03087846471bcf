#pragma once

#include "model/Masked.h"

#include <algorithm>

/// What a card's stat gains with each level. Held in whole millionths, so that whole gains stay whole:
/// twenty levels at 1.15 are 23, not 24.
class Growth {
public:
    constexpr Growth(std::int32_t millionths = 0) : _millionths(millionths) {}

    constexpr double operator()() const { return _millionths() / 1e6; }

    /// The gain over so many levels, rounded up; none over less than one.
    constexpr int over(int levels) const
    {
        return static_cast<int>((std::int64_t{_millionths()} * std::max(levels, 0) + 999'999) / 1'000'000);
    }

private:
    Masked<4'127> _millionths;
};

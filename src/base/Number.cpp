#include "base/Number.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <limits>

namespace {
template <class Integer>
Integer cut(double value)
{
    using Limits = std::numeric_limits<Integer>;
    if (std::isnan(value)) return 0;
    return static_cast<Integer>(std::clamp(value, double(Limits::min()), double(Limits::max())));
}
}

std::int32_t toInt(double value)
{
    return cut<std::int32_t>(value);
}

std::uint32_t toUint(double value)
{
    return cut<std::uint32_t>(value);
}

double toNumber(std::string_view text)
{
    constexpr std::string_view blanks = " \t\r\n";
    text.remove_prefix(std::min(text.find_first_not_of(blanks), text.size()));
    text = text.substr(0, text.find_last_not_of(blanks) + 1);
    if (text.starts_with('+')) text.remove_prefix(1);
    double value = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    if (error != std::errc() || end != text.data() + text.size() || !std::isfinite(value)) return 0;
    return value;
}

double roundHalfUp(double value)
{
    return std::floor(value + 0.5);
}

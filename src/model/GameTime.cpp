#include "model/GameTime.h"

#include "base/Text.h"

void GameTime::pass(std::int64_t seconds)
{
    constexpr int day = 24 * 60 * 60;
    if (seconds <= 0) return;
    const auto now = static_cast<int>((hour * std::int64_t{3600} + min * 60 + sec + seconds) % day);
    hour = now / 3600;
    min = now / 60 % 60;
    sec = now % 60;
}

std::string GameTime::date() const
{
    return str(year, '-', month, '-', days);
}

std::string GameTime::time() const
{
    return clockText(hour, min);
}

std::string clockText(int first, int second)
{
    return str(first < 10 ? "0" : "", first, ':', second < 10 ? "0" : "", second);
}

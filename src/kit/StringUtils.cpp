#include "kit/StringUtils.h"

#include "base/Text.h"
#include "kit/DayMonth.h"

#include <algorithm>
#include <ctime>

namespace StringUtils {
namespace {
std::tm local(std::int64_t milliseconds)
{
    const auto seconds = std::time_t(milliseconds / 1000);
    std::tm time{};
    localtime_r(&seconds, &time);
    return time;
}

std::string date(const std::tm& time, std::string_view month, int year)
{
    return str(addZero(time.tm_hour, 2), ":", addZero(time.tm_min, 2), " ", time.tm_mday, " ", month, " ", year);
}
}

std::string addZero(std::int64_t num, std::size_t resultLength)
{
    std::string text = std::to_string(num);
    if (text.size() < resultLength) text.insert(0, resultLength - text.size(), '0');
    return text;
}

std::string moneyFormat(std::int64_t value)
{
    std::string text = std::to_string(value);
    const std::size_t first = value < 0 ? 1 : 0;
    for (std::size_t i = text.size(); i > first + 3;) text.insert(i -= 3, 1, ',');
    return text;
}

std::string trim(std::string_view source, std::string_view removeChars)
{
    std::u32string text = toCharacters(source);
    const auto stays = [&](char32_t character) { return !holds(removeChars, character); };
    text.erase(std::find_if(text.rbegin(), text.rend(), stays).base(), text.end());
    text.erase(text.begin(), std::find_if(text.begin(), text.end(), stays));
    return toUtf8(text);
}

std::string firstUpperCase(std::string str)
{
    if (!str.empty() && str[0] >= 'a' && str[0] <= 'z') str[0] -= 'a' - 'A';
    return str;
}

std::string getTime(std::int64_t d)
{
    const std::tm time = local(d);
    return str(addZero(time.tm_hour, 2), ":", addZero(time.tm_min, 2), ":", addZero(time.tm_sec, 2));
}

std::string getThaiDate(std::int64_t d)
{
    const std::tm time = local(d);
    return date(time, DayMonth::TH_MONTH[time.tm_mon], time.tm_year + 1900 + 543); // the Buddhist era
}

std::string getEnDate(std::int64_t d)
{
    const std::tm time = local(d);
    return date(time, DayMonth::MONTH[time.tm_mon], time.tm_year + 1900);
}

std::string initHTMLString(std::string_view s, bool doTrimming)
{
    std::string text = doTrimming ? trim(s) : std::string(s);
    std::erase_if(text, [](char c) { return c == '\n' || c == '\r' || c == '\t'; });
    return text;
}
}

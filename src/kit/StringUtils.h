#pragma once

#include <cstdint>
#include <string>
#include <string_view>

/// Texts from numbers, times and dates. Moments are milliseconds since 1970, shown in the device's time zone.
namespace StringUtils {
inline constexpr std::string_view WHITESPACE = " \t\n\r";

/// Puts zeros in front until the number has so many digits.
std::string addZero(std::int64_t num, std::size_t resultLength);

/// 1234567 becomes 1,234,567.
std::string moneyFormat(std::int64_t value);

/// Without the given characters at both ends; they may be named as ranges, such as a-z.
std::string trim(std::string_view source, std::string_view removeChars = WHITESPACE);

std::string firstUpperCase(std::string str);

std::string getTime(std::int64_t d);     ///< 09:05:07
std::string getThaiDate(std::int64_t d); ///< 09:05 3 มีนาคม 2569
std::string getEnDate(std::int64_t d);   ///< 09:05 3 March 2026

/// Without line breaks and tabs, and on request without blanks at both ends.
std::string initHTMLString(std::string_view s, bool doTrimming = true);
}

#pragma once

#include <array>
#include <string_view>

/// Names of days, from Sunday on, and of months, from January on.
namespace DayMonth {
using Days = std::array<std::string_view, 7>;
using Months = std::array<std::string_view, 12>;

inline constexpr Days DAY{"Sunday", "Monday", "Tuesday", "Wednesday", "Thursday", "Friday", "Saturday"};
inline constexpr Days SHORT_DAY{"Sun", "Mon", "Tue", "Wed", "Thu", "Fri", "Sat"};
inline constexpr Months MONTH{"January", "February", "March",     "April",   "May",      "June",
                              "July",    "August",   "September", "October", "November", "December"};
inline constexpr Months SHORT_MONTH{"Jan", "Feb", "Mar", "Apr", "May", "Jun", "Jul", "Aug", "Sep", "Oct", "Nov", "Dec"};
inline constexpr Days TH_DAY{"อาทิตย์", "จันทร์", "อังคาร", "พุธ", "พฤหัสบดี", "ศุกร์", "เสาร์"};
// clang-format off
inline constexpr Months TH_MONTH{"มกราคม", "กุมภาพันธ์", "มีนาคม", "เมษายน", "พฤษภาคม", "มิถุนายน",
                                 "กรกฎาคม", "สิงหาคม", "กันยายน", "ตุลาคม", "พฤศจิกายน", "ธันวาคม"};
// clang-format on
}

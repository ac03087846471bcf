#pragma once

#include <string>
#include <string_view>

/// What to say of a failure for which nobody has given a reason.
namespace APIErrorDefaultDescription {
inline constexpr std::string_view LANG_EN = "en";
inline constexpr std::string_view LANG_TH = "th";

/// The text for a code of APIErrorCode, in Thai or else in English.
std::string descriptionByCode(int errorCode, std::string_view lang = LANG_EN);
}

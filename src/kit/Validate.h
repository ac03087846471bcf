#pragma once

#include <string>
#include <string_view>
#include <variant>
#include <vector>

/// Checks and cleans texts that the player types. Lengths count 16-bit units.
namespace Validate {
/// The characters of an e-mail address, for a text input.
inline constexpr auto EMAIL_RESTRICT = "a-zA-Z0-9\\@\\-\\_\\.";

/// With a country code; "+", blanks and hyphens may stand in it.
bool isPhoneNumber(std::string_view phoneNumber);

bool ifWebAddress(std::string_view address, bool allowFTP = false);

/// Holds an address with its scheme, anywhere. FTP counts whether it is allowed or not.
bool ifURIAddress(std::string_view address, bool allowFTP = false);

/// A number of one of the four usual card makers whose check digit is right.
bool validateCardNumber(std::string_view ccNumber);

/// Day, month and year in either order of the first two, with one separator; the calendar isn't consulted.
bool isDateString(std::string_view date);

/// Holds an e-mail address, anywhere.
bool email(std::string_view strEmail);

/// Says "true" or "false".
bool boolean(std::string_view s);

/// A number in the list equals a text that reads as that number.
bool isInList(std::string_view s, const std::vector<std::variant<double, std::string>>& v);

bool mobile08(std::string_view s); ///< ten characters beginning with 08
bool mobile0(std::string_view s);  ///< ten characters beginning with 0
bool numeric(std::string_view s);
bool phone(std::string_view s);
bool notempty(std::string_view s);
bool fixedLength(std::string_view s, const std::vector<std::size_t>& aLengths);

/// Mind the order: the maximum comes first.
bool betweenMinMaxLength(std::string_view s, std::size_t iMaxChars, std::size_t iMinChars = 0);

/// A text as part of an address: small letters and hyphens.
std::string slugify(std::string_view string);

/// Without the schemes of web addresses, and on request without the "www." behind them.
std::string stripHttp(std::string_view string, bool stripWWW = false);

std::string stripHTMLTags(std::string_view string);

/// Without namespace declarations and prefixes. Throws a std::runtime_error when the text is no XML.
std::string stripXMLNamespaces(const std::string& xml);
}

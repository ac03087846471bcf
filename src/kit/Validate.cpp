#include "kit/Validate.h"

#include "base/Text.h"
#include "kit/Markup.h"
#include "kit/StringUtils.h"

#include <pugixml.hpp>

#include <algorithm>
#include <sstream>
#include <stdexcept>

namespace Validate {
namespace {
constexpr bool isDigit(char32_t c)
{
    return c >= '0' && c <= '9';
}

constexpr bool isLetter(char32_t c)
{
    return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z');
}

constexpr bool isWord(char32_t c)
{
    return isLetter(c) || isDigit(c) || c == '_';
}

template <class Text, class Rule>
bool all(const Text& text, Rule rule)
{
    return std::all_of(text.begin(), text.end(), rule);
}

std::string lower(std::string_view text)
{
    std::string small(text);
    for (char& c : small)
        if (c >= 'A' && c <= 'Z') c += 'a' - 'A';
    return small;
}

template <class Rule>
std::string only(std::string_view text, Rule rule)
{
    std::string kept;
    std::copy_if(text.begin(), text.end(), std::back_inserter(kept), rule);
    return kept;
}

/// The length of the run of characters at a place that follow a rule.
template <class Rule>
std::size_t run(std::string_view text, std::size_t begin, Rule rule)
{
    return std::find_if_not(text.begin() + std::ptrdiff_t(std::min(begin, text.size())), text.end(), rule) -
           text.begin() - begin;
}

bool isHost(const std::u32string& text)
{
    const auto mayStand = [](char32_t c) { return isLetter(c) || isDigit(c) || c == '.' || c == '-'; };
    for (std::size_t ending = 2; ending <= 6 && ending + 3 <= text.size(); ++ending) {
        const std::size_t name = text.size() - ending - 1; // one character of any kind parts the two
        if (all(text.substr(name + 1), isLetter) && all(text.substr(0, name), mayStand)) return true;
    }
    return false;
}
}

bool isPhoneNumber(std::string_view phoneNumber)
{
    std::string number = only(phoneNumber, [](char c) { return isDigit(c) || c == '+'; });
    if (number.starts_with('+'))
        number.erase(0, 1);
    else if (number.starts_with("00"))
        number.erase(0, 2);
    return number.size() >= 4 && number.size() <= 13 && number[0] != '0' && all(number, isDigit);
}

bool ifWebAddress(std::string_view address, bool allowFTP)
{
    if (isHost(toCharacters(address))) return true;
    const std::string small = lower(address);
    for (const std::string_view scheme : {"http://", "https://", "ftp://"})
        if (small.starts_with(scheme) && (allowFTP || scheme != "ftp://"))
            return isHost(toCharacters(address.substr(scheme.size())));
    return false;
}

bool ifURIAddress(std::string_view address, bool)
{
    const auto named = [](char c) { return isWord(c) || c == '-'; };
    for (const std::string_view scheme : {"http://", "https://", "ftp://"})
        for (auto at = address.find(scheme); at != address.npos; at = address.find(scheme, at + 1)) {
            const std::size_t host = at + scheme.size(), dot = host + run(address, host, named);
            if (dot > host && dot < address.size() && address[dot] == '.' && run(address, dot + 1, named) > 0)
                return true;
        }
    return false;
}

bool validateCardNumber(std::string_view ccNumber)
{
    const std::string digits = only(ccNumber, isDigit);
    const auto starts = [&](int length, int from, int to) {
        if (digits.size() < std::size_t(length)) return false;
        const int start = std::stoi(digits.substr(0, length));
        return start >= from && start <= to;
    };
    const std::size_t length = digits.size();
    const bool known = (length == 15 && (starts(2, 34, 34) || starts(2, 37, 37))) ||
                       (length == 16 && starts(3, 300, 305)) || (length == 16 && starts(2, 51, 55)) ||
                       ((length == 13 || length == 16) && starts(1, 4, 4));
    int sum = 0;
    for (std::size_t i = 0; i < length; ++i) {
        const int digit = (digits[length - 1 - i] - '0') * (i % 2 ? 2 : 1);
        sum += digit / 10 + digit % 10;
    }
    return known && sum % 10 == 0;
}

bool isDateString(std::string_view date)
{
    const std::size_t first = run(date, 0, isDigit);
    if (first == date.size()) return false;
    const char separator = date[first];
    const std::size_t second = run(date, first + 1, isDigit), year = first + second + 2;
    if (std::string_view("./ -").find(separator) == std::string_view::npos || year > date.size() ||
        date[year - 1] != separator)
        return false;
    const auto upTo = [&](std::size_t begin, std::size_t length, int most) {
        if (length < 1 || length > 2) return false;
        const int value = std::stoi(std::string(date.substr(begin, length)));
        return value >= 1 && value <= most;
    };
    const bool monthFirst = upTo(0, first, 12) && upTo(first + 1, second, 31);
    const bool dayFirst = upTo(0, first, 31) && upTo(first + 1, second, 12);
    return (monthFirst || dayFirst) && date.size() - year == 4 && run(date, year, isDigit) == 4 && date[year] != '0';
}

bool email(std::string_view strEmail)
{
    const auto local = [](char c) { return isWord(c) || c == '.' || c == '-'; };
    const auto domain = [](char c) { return isLetter(c) || isDigit(c) || c == '.' || c == '-'; };
    for (auto at = strEmail.find('@', 1); at != strEmail.npos; at = strEmail.find('@', at + 1)) {
        if (!local(strEmail[at - 1])) continue;
        const std::size_t end = at + 1 + run(strEmail, at + 1, domain);
        for (std::size_t dot = at + 2; dot < end; ++dot)
            if (strEmail[dot] == '.' && run(strEmail, dot + 1, isLetter) >= 2) return true;
    }
    return false;
}

bool boolean(std::string_view s)
{
    return s == "true" || s == "false";
}

bool isInList(std::string_view s, const std::vector<std::variant<double, std::string>>& v)
{
    const std::string trimmed = StringUtils::trim(s);
    double value = 0;
    const auto [end, error] = std::from_chars(trimmed.data(), trimmed.data() + trimmed.size(), value);
    const bool isNumber = error == std::errc() && end == trimmed.data() + trimmed.size();
    return std::any_of(v.begin(), v.end(), [&](const auto& element) {
        const auto* text = std::get_if<std::string>(&element);
        return text ? *text == s : isNumber && std::get<double>(element) == value;
    });
}

bool mobile08(std::string_view s)
{
    return mobile0(s) && s[1] == '8';
}

bool mobile0(std::string_view s)
{
    return length16(s) == 10 && s[0] == '0';
}

bool numeric(std::string_view s)
{
    return !s.empty() && all(s, isDigit);
}

bool phone(std::string_view s)
{
    return !s.empty() && s != " " &&
           all(s, [](char c) { return isDigit(c) || std::string_view(" -+()").find(c) != std::string_view::npos; });
}

bool notempty(std::string_view s)
{
    return !StringUtils::trim(s).empty();
}

bool fixedLength(std::string_view s, const std::vector<std::size_t>& aLengths)
{
    return std::find(aLengths.begin(), aLengths.end(), length16(s)) != aLengths.end();
}

bool betweenMinMaxLength(std::string_view s, std::size_t iMaxChars, std::size_t iMinChars)
{
    const std::size_t length = length16(s);
    return length >= iMinChars && length <= iMaxChars;
}

std::string slugify(std::string_view string)
{
    std::string slug = only(string, [](char c) { return isWord(c) || c == '-' || c == ' '; });
    slug.erase(std::unique(slug.begin(), slug.end(), [](char a, char b) { return a == ' ' && b == ' '; }), slug.end());
    std::replace(slug.begin(), slug.end(), ' ', '-');
    return lower(slug);
}

std::string stripHttp(std::string_view string, bool stripWWW)
{
    const std::string small = lower(string);
    std::string stripped;
    for (std::size_t i = 0; i < string.size();) {
        const std::size_t colon = i + 4 + run(small, i + 4, [](char c) { return c == 's'; });
        if (small.compare(i, 4, "http") != 0 || small.compare(colon, 3, "://") != 0) {
            stripped += string[i++];
            continue;
        }
        i = colon + 3;
        while (stripWWW && small.compare(i, 3, "www") == 0 && i + 3 < small.size()) {
            i += 3;
            nextCharacter(small, i);
        }
    }
    return stripped;
}

std::string stripHTMLTags(std::string_view string)
{
    return markup::toPlain(string);
}

std::string stripXMLNamespaces(const std::string& xml)
{
    pugi::xml_document document;
    if (const auto result = document.load_string(xml.c_str()); !result) throw std::runtime_error(result.description());
    const auto withoutPrefix = [](const char* name) {
        const std::string_view whole = name;
        return std::string(whole.substr(whole.find(':') + 1));
    };
    struct Walker : pugi::xml_tree_walker {
        explicit Walker(decltype(withoutPrefix) plain) : plain(plain) {}
        decltype(withoutPrefix) plain;
        bool for_each(pugi::xml_node& node) override
        {
            for (auto attribute = node.first_attribute(); attribute;) {
                auto next = attribute.next_attribute();
                if (std::string_view(attribute.name()).starts_with("xmlns"))
                    node.remove_attribute(attribute);
                else
                    attribute.set_name(plain(attribute.name()).c_str());
                attribute = next;
            }
            if (node.type() == pugi::node_element) node.set_name(plain(node.name()).c_str());
            return true;
        }
    } walker(withoutPrefix);
    document.traverse(walker);
    std::ostringstream text;
    document.save(text, "", pugi::format_raw | pugi::format_no_declaration);
    return text.str();
}
}

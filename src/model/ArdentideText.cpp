/*
 * Formats numbers and texts for the screens, compares versions and picks the colours of elements.
 * The functions keep no state and leave their arguments as they were.
 */
#include "model/ArdentideText.h"

#include "base/Number.h"
#include "base/Text.h"
#include "model/Elements.h"

#include <algorithm>
#include <array>

namespace {
// Cuts off and returns the number before the next dot; 0 once nothing is left.
std::uint32_t takePart(std::string_view& version)
{
    // Without a dot, find gives npos and the whole rest is the part.
    const auto part = version.substr(0, version.find('.'));
    // Removes the dot as well, but no more than there is: "1.18" leaves "18", and that leaves
    // nothing.
    version.remove_prefix(std::min(part.size() + 1, version.size()));
    return toUint(part);
}
}

std::string ArdentideUtil::addCommaOnText(std::string_view text)
{
    const auto digit = [](char letter) { return letter >= '0' && letter <= '9'; };
    std::string result;
    while (!text.empty()) {
        const std::size_t digits = std::ranges::find_if_not(text, digit) - text.begin();
        for (std::size_t i = 0; i < digits; ++i) {
            // A comma goes where the digits left are a multiple of 3. In 12345 that is before the
            // 3, with 3 left; the test of i keeps 123 from becoming ,123.
            if (i > 0 && (digits - i) % 3 == 0) result += ',';
            result += text[i];
        }
        // The letter that ended the number is copied as it is, and the search goes on behind it.
        if (digits < text.size()) result += text[digits];
        text.remove_prefix(std::min(digits + 1, text.size()));
    }
    return result;
}

std::string ArdentideUtil::removeCommaOnText(std::string_view text)
{
    std::string result(text);
    std::erase(result, ',');
    return result;
}

std::string ArdentideUtil::limitText(std::string_view text, std::size_t limit)
{
    // Counts characters instead of bytes, so that a cut never splits a letter of several bytes.
    const auto characters = toCharacters(text);
    return characters.size() > limit ? toUtf8(characters.substr(0, limit)) + "..." : std::string(text);
}

bool ArdentideUtil::isNewerVersion(std::string_view version, std::string_view than)
{
    // Runs until both are used up. The shorter one goes on with zeros, so 1.2 and 1.2.0 are equal
    // and neither is newer.
    while (!version.empty() || !than.empty()) {
        const auto part = takePart(version);
        const auto other = takePart(than);
        if (part != other) return part > other;
    }
    return false;
}

std::uint32_t ArdentideUtil::getColorByElement(std::string_view element)
{
    constexpr std::array<std::pair<std::string_view, std::uint32_t>, 6> colors{{
        {Elements::DARK, 0xE177FF},
        {Elements::FIRE, 0xFF8888},
        {Elements::FOREST, 0xB3FF96},
        {Elements::LIGHT, 0xFFEF84},
        {Elements::WATER, 0x89C7E9},
        {Elements::HEART, 0xFF95C9},
    }};
    const auto found = std::ranges::find(colors, element, [](const auto& color) { return color.first; });
    return found == colors.end() ? 0 : found->second;
}

#include "model/ArdentideText.h"

#include "base/Text.h"

#include <algorithm>

std::string ArdentideUtil::addCommaOnText(std::string_view text)
{
    const auto digit = [](char letter) { return letter >= '0' && letter <= '9'; };
    std::string result;
    while (!text.empty()) {
        const std::size_t digits = std::ranges::find_if_not(text, digit) - text.begin();
        for (std::size_t i = 0; i < digits; ++i) {
            if (i > 0 && (digits - i) % 3 == 0) result += ',';
            result += text[i];
        }
        if (digits < text.size()) result += text[digits];
        text.remove_prefix(std::min(digits + 1, text.size()));
    }
    return result;
}

/*
 * Checks the text helpers for digit grouping, shortening and version order, with Thai samples
 * where bytes and characters differ.
 */
#include "model/ArdentideText.h"

#include <gtest/gtest.h>

namespace {
using namespace ArdentideUtil;

TEST(Texts, GroupTheDigitsOfEveryNumber)
{
    const std::pair<const char*, const char*> cases[] = {
        {"", ""},
        {"999", "999"},
        {"1000", "1,000"},
        {"1234567 coins", "1,234,567 coins"},
        {"-1000", "-1,000"},
        {"0001000", "0,001,000"},
        {"0.1234", "0.1,234"},
        {"ได้ 12345 เหรียญ", "ได้ 12,345 เหรียญ"},
    };
    // Each run of digits is grouped from its right end, so the digits after a point count as a new
    // number.
    for (const auto& [plain, grouped] : cases) {
        EXPECT_EQ(addCommaOnText(plain), grouped);
        EXPECT_EQ(removeCommaOnText(grouped), plain);
    }
}

TEST(Texts, AreCutBetweenCharacters)
{
    EXPECT_EQ(limitText("Plosh", 5), "Plosh");
    EXPECT_EQ(limitText("Plosh!", 5), "Plosh...");
    // The limit counts characters, not UTF-8 bytes, and leaves out the added dots.
    EXPECT_EQ(limitText("การ์ด", 2), "กา...");
}

TEST(Texts, VersionsCompareByTheirParts)
{
    const char* const rising[] = {"", "1", "1.2", "1.18", "1.18.1", "2.0", "2.0.1", "10"};
    for (std::size_t i = 0; i < std::size(rising); ++i)
        for (std::size_t j = 0; j < std::size(rising); ++j)
            EXPECT_EQ(isNewerVersion(rising[i], rising[j]), i > j) << rising[i] << " than " << rising[j];
    // A missing part counts as zero.
    EXPECT_FALSE(isNewerVersion("1.18.0", "1.18"));
}
}

#include "kit/StringUtils.h"
#include "kit/Validate.h"

#include <gtest/gtest.h>

#include <cstdlib>
#include <ctime>

namespace {
struct Case {
    std::string text;
    bool valid;
};

template <class Rule>
void check(Rule rule, const std::vector<Case>& cases)
{
    for (const auto& [text, valid] : cases) EXPECT_EQ(rule(text), valid) << "'" << text << "'";
}

TEST(Validate, TellsGoodTextsFromBadOnes)
{
    check(Validate::isPhoneNumber, {{"+66 81 234 567", true}, {"006681234567", true}, {"0812345678", false}, {"12", false},
                                    {"", false}, {"+1234567890123", true}, {"+12345678901234", false}, {"12+34567", false}});
    check([](const std::string& s) { return Validate::ifWebAddress(s); },
          {{"HTTP://www.game.com", true}, {"game.com", true}, {"ftp://game.com", false}, {"game", false}, {"gam.e", false},
           {"http://a b.com", false}, {"xxxx", false}});
    EXPECT_TRUE(Validate::ifWebAddress("ftp://game.com", true));
    check([](const std::string& s) { return Validate::ifURIAddress(s); },
          {{"see https://a-b.co now", true}, {"http://host", false}, {"http://.x", false}, {"HTTP://a.b", false}, {"ftp://a.b", true}});
    check(Validate::validateCardNumber, {{"4111 1111 1111 1111", true}, {"4111111111111112", false}, {"5555555555554444", true},
                                         {"378282246310005", true}, {"341234567890123", false}, {"", false}, {"6011000990139424", false}});
    check(Validate::isDateString, {{"12/31/2013", true}, {"31-12-2013", true}, {"1.1.2000", true}, {"31 02 2013", true},
                                   {"1/2-2013", false}, {"13/13/2013", false}, {"1/2/0999", false}, {"1/2/20133", false},
                                   {"/1/2000", false}, {"1/2", false}, {"", false}, {"001/1/2000", false}, {"00/1/2000", false}});
    check(Validate::email, {{"a@b.co", true}, {"mail Ann.B-c@x.y-z.com!", true}, {"a@b", false}, {"a@b.c", false}, {"@b.co", false},
                            {"a@.co", false}, {"a@b@c.de", true}, {"", false}});
    check(Validate::mobile08, {{"0812345678", true}, {"0712345678", false}, {"081234567", false}, {"", false}});
    check(Validate::mobile0, {{"0712345678", true}, {"1712345678", false}});
    check(Validate::numeric, {{"0123", true}, {"", false}, {"-1", false}, {"๑", false}});
    check(Validate::phone, {{"(02) 123-4567", true}, {" ", false}, {"", false}, {"12a", false}});
    check(Validate::notempty, {{" \t\r\n", false}, {" a ", true}});
    check(Validate::boolean, {{"true", true}, {"false", true}, {"True", false}});
}

TEST(Validate, CountsLengthsInUnitsAndComparesNumbersLoosely)
{
    const auto isName = [](const std::string& name) { return Validate::betweenMinMaxLength(name, 12, 3); };
    check(isName, {{"ab", false}, {"abc", true}, {"กขค", true}, {"123456789012", true}, {"1234567890123", false}, {"😀a", true}});
    EXPECT_TRUE(Validate::fixedLength("กข", {5, 2}));
    EXPECT_FALSE(Validate::fixedLength("กข", {6}));
    EXPECT_TRUE(Validate::isInList("5.0", {"x", 5.0}));
    EXPECT_FALSE(Validate::isInList("5.0", {"5"}));
    EXPECT_FALSE(Validate::isInList("", {0.0}));
}

TEST(Validate, CleansTexts)
{
    EXPECT_EQ(Validate::slugify(" Hello,  World!_ก"), "-hello-world_");
    EXPECT_EQ(Validate::stripHttp("HTTPS://www.a.b and http://c"), "www.a.b and c");
    EXPECT_EQ(Validate::stripHttp("https://www.www.a http://wwwก", true), "a ");
    EXPECT_EQ(Validate::stripHttp("http", true), "http");
    EXPECT_EQ(Validate::stripHTMLTags("<p>a <b>b</b></p>"), "a b");
    EXPECT_EQ(Validate::stripXMLNamespaces(R"(<a:x xmlns:a="u" a:n="1"><a:y>t</a:y></a:x>)"), R"(<x n="1"><y>t</y></x>)");
    EXPECT_THROW(Validate::stripXMLNamespaces("<a>"), std::runtime_error);
}

TEST(StringUtils, WritesNumbersAndDates)
{
    EXPECT_EQ(StringUtils::addZero(7, 2), "07");
    EXPECT_EQ(StringUtils::addZero(123, 2), "123");
    const std::pair<std::int64_t, std::string> sums[] = {{0, "0"}, {999, "999"}, {-999, "-999"}, {1000, "1,000"}, {-1234, "-1,234"}, {1234567, "1,234,567"}};
    for (const auto& [value, text] : sums) EXPECT_EQ(StringUtils::moneyFormat(value), text);

    setenv("TZ", "UTC", 1);
    tzset();
    const std::int64_t march = 1772528707000; // 3 March 2026, 09:05:07
    EXPECT_EQ(StringUtils::getTime(march), "09:05:07");
    EXPECT_EQ(StringUtils::getEnDate(march), "09:05 3 March 2026");
    EXPECT_EQ(StringUtils::getThaiDate(march), "09:05 3 มีนาคม 2569");
}

TEST(StringUtils, TrimsAndTidies)
{
    EXPECT_EQ(StringUtils::trim(" \t a b \n"), "a b");
    EXPECT_EQ(StringUtils::trim("xx12yy", "a-z"), "12");
    EXPECT_EQ(StringUtils::trim("   "), "");
    EXPECT_EQ(StringUtils::firstUpperCase("ann"), "Ann");
    EXPECT_EQ(StringUtils::firstUpperCase(""), "");
    EXPECT_EQ(StringUtils::initHTMLString(" a\n\tb "), "ab");
    EXPECT_EQ(StringUtils::initHTMLString(" a\n\tb ", false), " ab ");
}
}

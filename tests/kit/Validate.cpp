#include "kit/Validate.h"
#include "kit/StringUtils.h"

#include <gtest/gtest.h>

#include <cstdlib>
#include <stdexcept>

namespace {
template <class Rule>
void check(Rule rule, const std::vector<std::string>& good, const std::vector<std::string>& bad)
{
    for (const auto& text : good) EXPECT_TRUE(rule(text)) << "'" << text << "'";
    for (const auto& text : bad) EXPECT_FALSE(rule(text)) << "'" << text << "'";
}

TEST(Validate, TellsGoodTextsFromBadOnes)
{
    const auto isWebAddress = [](const std::string& s) { return Validate::ifWebAddress(s); };
    const auto holdsAddress = [](const std::string& s) { return Validate::ifURIAddress(s); };
    check(Validate::isPhoneNumber, {"+66 81 234 567", "006681234567", "+1234567890123"},
          {"0812345678", "12", "", "+12345678901234", "12+34567"});
    check(isWebAddress, {"HTTP://www.game.com", "game.com"}, {"ftp://game.com", "game", "gam.e", "http://a b.com"});
    EXPECT_TRUE(Validate::ifWebAddress("ftp://game.com", true));
    check(holdsAddress, {"see https://a-b.co now", "ftp://a.b"}, {"http://host", "http://.x", "HTTP://a.b"});
    check(Validate::validateCardNumber, {"4111 1111 1111 1111", "5555555555554444", "378282246310005"},
          {"4111111111111112", "341234567890123", "6011000990139424", ""});
    check(Validate::isDateString, {"12/31/2013", "31-12-2013", "1.1.2000", "31 02 2013"},
          {"1/2-2013", "13/13/2013", "1/2/0999", "1/2/20133", "/1/2000", "1/2", "", "001/1/2000", "00/1/2000"});
    check(Validate::email, {"a@b.co", "mail Ann.B-c@x.y-z.com!", "a@b@c.de"}, {"a@b", "a@b.c", "@b.co", "a@.co", ""});
    check(Validate::mobile08, {"0812345678"}, {"0712345678", "081234567", ""});
    check(Validate::mobile0, {"0712345678"}, {"1712345678"});
    check(Validate::numeric, {"0123"}, {"", "-1", "๑"});
    check(Validate::phone, {"(02) 123-4567"}, {" ", "", "12a"});
    check(Validate::notempty, {" a "}, {" \t\r\n"});
    check(Validate::boolean, {"true", "false"}, {"True"});
}

TEST(Validate, CountsLengthsInUnitsAndComparesNumbersLoosely)
{
    const auto isName = [](const std::string& name) { return Validate::betweenMinMaxLength(name, 12, 3); };
    check(isName, {"abc", "กขค", "123456789012", "😀a"}, {"ab", "1234567890123"});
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
    EXPECT_EQ(Validate::stripXMLNamespaces(R"(<a:x xmlns:a="u" a:n="1"><a:y>t</a:y></a:x>)"),
              R"(<x n="1"><y>t</y></x>)");
    EXPECT_THROW(Validate::stripXMLNamespaces("<a>"), std::runtime_error);
}

TEST(StringUtils, WritesNumbersAndDates)
{
    EXPECT_EQ(StringUtils::addZero(7, 2), "07");
    EXPECT_EQ(StringUtils::addZero(123, 2), "123");
    const std::pair<std::int64_t, std::string> sums[] = {{0, "0"},        {999, "999"},      {-999, "-999"},
                                                         {1000, "1,000"}, {-1234, "-1,234"}, {1234567, "1,234,567"}};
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

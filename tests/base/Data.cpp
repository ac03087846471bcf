#include "base/Amf3.h"
#include "base/DataError.h"
#include "base/Encoding.h"
#include "base/Json.h"
#include "base/Number.h"
#include "base/Xml.h"

#include <cmath>
#include <gmock/gmock.h>

using testing::HasSubstr;
using testing::ThrowsMessage;

namespace {
Bytes bytes(std::string_view hex)
{
    return parseHex(hex);
}

TEST(Data, LooseReadingFollowsOneTable)
{
    struct Case {
        Value value;
        bool truth;
        int whole;
        std::string text;
    };
    const Case cases[] = {
        {nullptr, false, 0, ""},
        {true, true, 1, "true"},
        {-3.9, true, -3, "-3.9"},
        {NAN, false, 0, "NaN"},
        {1e12, true, INT32_MAX, "1000000000000"},
        {" 12.7 ", true, 12, " 12.7 "},
        {"12abc", true, 0, "12abc"},
        {"0x10", true, 0, "0x10"},
        {"1e999", true, 0, "1e999"},
        {"", false, 0, ""},
        {Value::List{}, true, 0, ""},
    };
    for (const auto& [value, truth, whole, text] : cases) {
        SCOPED_TRACE(toJson(value));
        EXPECT_EQ(value.toBool(), truth);
        EXPECT_EQ(value.toInt(), whole);
        EXPECT_EQ(value.toText(), text);
    }
    EXPECT_EQ(toUint("4000000000"), 4000000000u);
    EXPECT_EQ(roundHalfUp(-2.5), -2);
}

TEST(Data, JsonKeepsTheOrderOfMembersAndWritesNoNeedlessCharacter)
{
    const Value report =
        Value::Map{{"serial", "ab\"c"}, {"lv", 5.0}, {"list", Value::List{1, 2.5, nullptr, true}}, {"a", "ก"}};
    const std::string text = R"({"serial":"ab\"c","lv":5,"list":[1,2.5,null,true],"a":"ก"})";
    EXPECT_EQ(toJson(report), text);
    EXPECT_EQ(parseJson(text), report);
    EXPECT_EQ(toJson(parseJson(text)), text);
    EXPECT_EQ(parseJson("1735084800123").toInteger(), 1735084800123);
    EXPECT_EQ(toJson("\xff"), "\"\xEF\xBF\xBD\"") << "text that is not UTF-8 still gives JSON";
}

TEST(Data, BrokenJsonNamesItsSource)
{
    for (const std::string& text : {std::string(), std::string("{\"a\":1"), std::string("[1] x"),
                                    std::string(5000, '[') + std::string(5000, ']')})
        EXPECT_THAT([&] { parseJson(text, "reply.json"); }, ThrowsMessage<DataError>(HasSubstr("reply.json: ")))
            << text.substr(0, 20);
}

TEST(Data, XmlGivesChildrenInOrderAndTextsAsWritten)
{
    const auto root = parseXml("<?xml version=\"1.0\" encoding=\"utf-8\"?>\n<data success='true'>\n  <!-- words -->\n"
                               "  <desc id=\"2\">\n    <![CDATA[ <b>{POWER}</b> &amp; ]]>\n  </desc>\n"
                               "  <other/>\n  <desc id=\"1\">a &amp; b\nc</desc><desc> </desc>\n</data>");
    EXPECT_EQ(root.attribute("success"), "true");
    EXPECT_EQ(root.children().size(), 4u);
    const auto texts = root.children("desc");
    ASSERT_EQ(texts.size(), 3u);
    EXPECT_EQ(texts[0].text(), " <b>{POWER}</b> &amp; ");
    EXPECT_EQ(texts[1].text(), "a & b\nc");
    EXPECT_EQ(texts[2].text(), " ");
    EXPECT_FALSE(root.child("none"));
    EXPECT_EQ(root.child("none").child("deeper").attribute("id"), "");
}

TEST(Data, BrokenXmlNamesItsSourceAndLine)
{
    EXPECT_THAT([] { parseXml("<a>\n<b>\n</a>", "hint.xml"); },
                ThrowsMessage<DataError>(HasSubstr("hint.xml: line 3")));
    for (const char* text : {"", "text", "<a/><b/>", "<a b=1/>"}) EXPECT_THROW(parseXml(text), DataError) << text;
}

TEST(Data, Amf3CarriesEveryKindOfValue)
{
    const Value card = Value::Map{{"id", 7}, {"name", "Moku"}, {"hp", 12.25}};
    const Value record = Value::Map{
        {"none", nullptr},
        {"flags", Value::List{true, false}},
        {"whole", Value::List{0, 127, 128, 16383, 16384, 2097151, 2097152, 268435455, -1, -268435456}},
        {"beyond", Value::List{268435456, -268435457, 1735084800123}},
        {"texts", Value::List{"", "fire", "fire", "ก", std::string(20000, 'x')}},
        {"cards", Value::List{card, nullptr, card}},
        {"bytes", bytes("00ff80")},
        {"empty", Value::List{Value::List{}, Value::Map{}}},
    };
    EXPECT_EQ(parseAmf3(toAmf3(record)), record);
    EXPECT_TRUE(std::isnan(parseAmf3(toAmf3(NAN)).toNumber()));
}

TEST(Data, Amf3OfOtherWritersIsRead)
{
    const Value first = Value::Map{{"a", 1}, {"b", "a"}};
    const Value second = Value::Map{{"a", 2}, {"b", "a"}};
    const std::pair<const char*, Value> cases[] = {
        // a class with two members; an object of the same class; the first object once more
        {"0907010a23034103610362040106020a01040206020a02", Value::List{first, second, first}},
        {"09010333040701", Value::List{nullptr, nullptr, nullptr, 7}},
        {"090303780401010402", Value::Map{{"x", 1}, {"0", 2}}},
        {"0801408f400000000000", 1000},
        {"04ffffffff", -1},
        {"0d050000000001ffffffff", Value::List{1, -1}},
        {"0e0300ffffffff", Value::List{4294967295}},
        {"0f03003ff8000000000000", Value::List{1.5}},
        {"10050001010a0b0101", Value::List{nullptr, Value::Map{}}},
        {"0b0378", "x"},
        {"00", nullptr},
    };
    for (const auto& [hex, value] : cases) EXPECT_EQ(parseAmf3(bytes(hex)), value) << hex;
}

TEST(Data, HostileAmf3IsRefusedBeforeItCostsMemory)
{
    std::string nested;
    for (int i = 0; i < 200; ++i) nested += "090301";
    std::string doubling = "095101"; // 40 lists, each of which holds the one before twice
    doubling += "0905010101";
    for (int i = 1; i < 40; ++i) {
        const auto previous = toHex(std::string(1, static_cast<char>(i * 2)));
        doubling += "09050109" + previous + "09" + previous;
    }
    std::string unfolding = "09862101098f5101"; // a list of 1000 empty entries, and the same one 399 times more
    for (int i = 0; i < 1000; ++i) unfolding += "01";
    for (int i = 0; i < 399; ++i) unfolding += "0902";
    const std::pair<std::string, const char*> cases[] = {
        {"", "ends too early"},
        {"053ff8", "ends too early"},
        {"06ffffffff", "ends too early"},
        {"09ffffffff01", "ends too early"},
        {"0fffffffff00", "ends too early"},
        {"10ffffffff0001", "ends too early"},
        {"0afffffff301", "ends too early"},
        {"0300", "goes on behind its end"},
        {"11", "unknown marker"},
        {"0602", "a text that is not there"},
        {"0a02", "an object that is not there"},
        {"0a05", "a class that is not there"},
        {"0a0701", "a format of its own"},
        {"0903010900", "contains itself"},
        {"090113393939393939393939040101", "grows too large"},
        {nested, "nested too deeply"},
        {doubling, "grows too large"},
        {unfolding, "grows too large"},
    };
    for (const auto& [hex, problem] : cases)
        EXPECT_THAT([&hex = hex] { parseAmf3(bytes(hex), "package"); },
                    ThrowsMessage<DataError>(AllOf(HasSubstr("package: "), HasSubstr(problem))))
            << hex.substr(0, 40);
}
}

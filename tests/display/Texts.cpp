#include "Fonts.h"
#include "base/Text.h"
#include "display/Container.h"
#include "display/Renderer.h"
#include "display/Snapshot.h"
#include "display/TextField.h"

#include <gmock/gmock.h>

#include <stdexcept>

using testing::ElementsAre;

namespace {
struct Texts : testing::Test {
    Texts() { useFonts(); }

    static std::vector<std::string> lines(const TextField& field)
    {
        const auto characters = toCharacters(field.text());
        std::vector<std::string> lines;
        for (const auto& line : field.layout().lines())
            lines.push_back(toUtf8(characters.substr(line.begin, line.end - line.begin)));
        return lines;
    }

    /// The rectangle that holds everything drawn.
    static Rect inked(const Bitmap& picture)
    {
        Rect area;
        for (int y = 0; y < picture.height(); ++y)
            for (int x = 0; x < picture.width(); ++x)
                if (picture.pixel(x, y)[3] > 60) area = area.united({double(x), double(y), 1, 1});
        return area;
    }
};

TEST_F(Texts, BreakBetweenWordsAlsoInThaiWhichHasNoBlanks)
{
    const auto broken = [](const std::string& text, const std::string& font, double width) {
        return lines(*make<TextField>(width, 200, text, font, 20));
    };
    EXPECT_THAT(broken("one two\nthree", "Latin", 500), ElementsAre("one two", "three"));
    EXPECT_THAT(broken("Your troop is full", "Latin", 90), ElementsAre("Your ", "troop is ", "full"));
    EXPECT_THAT(broken("a\n\nb\n", "Latin", 90), ElementsAre("a", "", "b", ""));
    EXPECT_THAT(broken("ผู้เล่นรับรางวัล", "Thai", 90), ElementsAre("ผู้เล่นรับ", "รางวัล"));
    EXPECT_THAT(broken("", "Latin", 90), ElementsAre(""));
}

TEST_F(Texts, AWordTooLongForItsBoxIsCutButNeverBeforeAMark)
{
    // Every letter here carries marks, some of them moved by the word table, or a vowel written before it.
    const auto field = make<TextField>(1, 200, "ที่นี้เก\uF70Bโต\uF70Aป\uF711าญุ", "Thai", 20);
    for (double width = 1; width < 80; ++width) {
        field->width(width);
        for (const auto& line : lines(*field)) {
            ASSERT_FALSE(line.empty()) << width;
            const char32_t first = toCharacters(line).front(), last = toCharacters(line).back();
            EXPECT_TRUE((first >= 0xE01 && first <= 0xE2E) || (first >= 0xE40 && first <= 0xE44))
                << width << " " << line;
            EXPECT_FALSE(last >= 0xE40 && last <= 0xE44) << width << " " << line;
        }
    }
}

TEST_F(Texts, PlaceThaiMarksThatNobodyHasPlaced)
{
    const auto drawn = [](const std::string& text) {
        std::u32string glyphs;
        for (const auto& letter : make<TextField>(400, 40, text, "Thai", 20)->layout().letters())
            glyphs += letter.character;
        return toUtf8(glyphs);
    };
    EXPECT_EQ(drawn("ไม่ ที่ น้ำ ญุ ฎุ ก์ กุ้"), "ไม\uF70A ที่ น้ำ \uF70Fุ ฎ\uF718 ก\uF70E กุ\uF70B");
    for (const std::string placed : {"ไม\uF70A", "ที่", "\uF70Fุ", "ฎ\uF718", "กุ\uF70B"}) EXPECT_EQ(drawn(placed), placed);

    const std::string beside = "ป\uF705า ปุ\uF706 ฟ\uF704\uF714น ป\uF710น เป\uF712น นาฬ\uF701กา ป\uF713\uF711า";
    EXPECT_EQ(drawn("ป่า ปุ้ ฟื้น ปัน เป็น นาฬิกา ป่\uF711า"), beside) << "or the letter would be read as another";
    EXPECT_EQ(drawn("ป\uF70Aา ปุ\uF70B ฟื้น ปัน เป็น นาฬิกา ป่\uF711า"), beside) << "as the game's texts come";
    EXPECT_EQ(drawn(beside), beside);
}

TEST_F(Texts, AreMeasuredAsSoonAsTheyAreSet)
{
    const auto field = make<TextField>(100, 40, "Lv. 9", "Latin", 20);
    EXPECT_EQ(field->width(), 100);
    field->autoSize(AutoSize::both);
    const double nine = field->width(), line = field->height();
    EXPECT_NEAR(line, 24, 1);
    field->text("Lv. 99");
    EXPECT_GT(field->width(), nine + 8);
    field->text("Lv. 99\nand more");
    EXPECT_NEAR(field->height(), 2 * line, 0.01);
    field->autoSize(AutoSize::height);
    field->text("a text that needs more than one line");
    EXPECT_EQ(field->width(), 100);
    EXPECT_NEAR(field->height(), 4 * line, 0.01);
}

TEST_F(Texts, ShrinkUntilTheyFitAndGrowBackWithAShorterText)
{
    const auto field = make<TextField>(120, 40, "Gem", "Latin", 30);
    field->autoScale(true);
    EXPECT_EQ(field->layout().size(), 30);
    for (const std::string text : {"Reincarnation", "Expand the number of slots", "ยืนยันการสั่งซื้อสินค้า"}) {
        field->text(text);
        EXPECT_LT(field->layout().size(), 30) << text;
        EXPECT_GT(field->layout().size(), 8) << text;
        EXPECT_LE(field->layout().width(), 120) << text;
        EXPECT_LE(field->layout().height(), 40) << text;
        EXPECT_FALSE(field->layout().cutsWords()) << text;
    }
    field->text("Gem");
    EXPECT_EQ(field->layout().size(), 30);
}

TEST_F(Texts, BorrowLettersThatTheirFontLacks)
{
    const auto field = make<TextField>(400, 40, "Aก★", "Latin", 20);
    const auto& letters = field->layout().letters();
    EXPECT_EQ(letters[0].font.get(), fontBook::find("Latin").get());
    EXPECT_EQ(letters[1].font.get(), fontBook::find("Thai").get());
    EXPECT_EQ(letters[2].font.get(), fontBook::find("Others").get());
    EXPECT_EQ(fontBook::find("Nowhere Sans, Latin").get(), letters[0].font.get());
    EXPECT_EQ(fontBook::find("Nowhere Sans").get(), letters[1].font.get()) << "the first lender stands in";
    fontBook::add("Broken", "/no/such/file.ttf");
    EXPECT_EQ(fontBook::find("Broken, Latin").get(), letters[0].font.get());
}

TEST_F(Texts, StandWhereTheyAreAligned)
{
    const auto field = make<TextField>(200, 100, "HH", "Latin", 20, 0xFFFFFF);
    const struct {
        HAlign across;
        VAlign down;
        double x, y; // middle of the letters
    } cases[] = {{HAlign::left, VAlign::top, 16, 12},
                 {HAlign::center, VAlign::center, 100, 50},
                 {HAlign::right, VAlign::bottom, 184, 88}};
    for (const auto& [across, down, x, y] : cases) {
        field->hAlign(across);
        field->vAlign(down);
        for (const double scale : {1.0, 1.6875, 2.4}) {
            const Rect ink = inked(snapshot(*field, {0, 0, 200, 100}, scale));
            EXPECT_NEAR((ink.x + ink.width / 2) / scale, x, 2) << scale;
            EXPECT_NEAR((ink.y + ink.height / 2) / scale, y, 2) << scale;
        }
    }
}

TEST_F(Texts, AreSharpOnEveryScreen)
{
    // The upright strokes of an H end within one pixel, wherever the text stands and however dense the screen is.
    for (const double scale : {1.0, 1.6875, 2.4}) {
        const auto field = make<TextField>(60, 60, "H", "Latin", 40, 0xFFFFFF);
        const auto page = make<Container>();
        page->addChild(field);
        field->moveTo(10.3, 4.7);
        const Bitmap picture = snapshot(*page, {0, 0, 90, 80}, scale);
        const Rect ink = inked(picture);
        const int y = int(ink.y + ink.height * 0.2);
        int soft = 0;
        for (int x = 0; x < picture.width(); ++x) {
            const int cover = picture.pixel(x, y)[3];
            soft += cover > 8 && cover < 247;
        }
        EXPECT_LE(soft, 4) << scale;
    }
}

TEST_F(Texts, LookTheSameOnceTheirWordsAreJoined)
{
    for (const auto& [text, font] : {std::pair{"Level 17,\nWAVE of Truth", "Latin"}, {"ปุ้น ที่นี้ โต๊ะ", "Thai"}}) {
        const auto field = make<TextField>(200, 60, text, font, 21, 0xFFFFFF, true);
        field->moveTo(0.3, 0.6);
        const auto draw = [&](int frames) {
            Renderer renderer;
            for (int frame = 0; frame < frames; ++frame) {
                renderer.clear();
                field->render(renderer);
            }
            Bitmap picture(200, 60);
            paint(renderer, picture);
            return std::pair(renderer.list().vertices.size() / 4, picture);
        };
        const auto [letters, first] = draw(2);
        const auto [words, later] = draw(100);
        EXPECT_GT(letters, 11) << text;
        EXPECT_LT(words, 6) << text;
        int furthest = 0;
        for (int y = 0; y < first.height(); ++y)
            for (int x = 0; x < first.width() * 4; ++x)
                furthest = std::max(furthest, std::abs(first.pixel(0, y)[x] - later.pixel(0, y)[x]));
        EXPECT_LE(furthest, 1) << text;

        field->text(std::string(text) + "!");
        EXPECT_GT(draw(2).first, letters) << "a new text begins with letters again";
    }
}

TEST(DrawnScale, DrawsWhatMovesOnlyOnceItRests)
{
    DrawnScale scale;
    const auto follow = [&](double size) { return scale.follow({size, 0, 0, size, 0, 0}); };
    EXPECT_TRUE(follow(0.1));
    EXPECT_EQ(scale, 1) << "what grows in is drawn for the screen from the start";
    for (const double size : {0.2, 0.5, 1.3, 1.6}) EXPECT_FALSE(follow(size));
    EXPECT_TRUE(follow(1.6));
    EXPECT_EQ(scale, 1.6);
    EXPECT_FALSE(follow(1.6));
    scale.reset();
    EXPECT_TRUE(follow(1.6));
}

struct PictureFont : Texts {
    static Ref<Texture> sheet()
    {
        Bitmap picture(16, 16);
        picture.fill(0xFFFFFFFF);
        return Texture::fromBitmap(picture);
    }
    static constexpr auto description = R"(<font><info face="Numbers" size="10"/><common lineHeight="12" base="10"/>
        <chars><char id="49" x="0" y="0" width="8" height="10" xoffset="1" yoffset="0" xadvance="10"/></chars>
        <kernings><kerning first="49" second="49" amount="-1"/></kernings></font>)";
};

TEST_F(PictureFont, GrowsAndTakesTheColourOfTheText)
{
    const auto texture = sheet();
    EXPECT_EQ(fontBook::add(texture, description), "Numbers");
    const auto field = make<TextField>(10, 10, "11", "Numbers", 20, 0x00FF00);
    field->autoSize(AutoSize::both);
    EXPECT_EQ(field->width(), 38);
    EXPECT_EQ(field->height(), 24);
    const Bitmap picture = snapshot(*field, field->contentBounds());
    EXPECT_EQ(inked(picture), (Rect{2, 0, 34, 20}));
    EXPECT_EQ(picture.pixel(10, 10)[0], 0);
    EXPECT_EQ(picture.pixel(10, 10)[1], 255);

    fontBook::remove("Numbers");
    EXPECT_TRUE(texture->disposed());
    EXPECT_TRUE(inked(snapshot(*field, field->contentBounds())).empty()) << "texts outlive their font";
}

TEST_F(PictureFont, RefusesABrokenDescription)
{
    for (const std::string xml : {"", "<font>", "<font/>", "<font><info face='A' size='0'/><common base='1'/></font>"})
        EXPECT_THROW(fontBook::add(sheet(), xml), std::runtime_error) << xml;
}
}

/*
 * Checks how the two picture atlases are cut: Bigasset by a list of named pieces, Cardasset by a
 * fixed grid of thumbnails.
 */
#include "presentation/Bigasset.h"
#include "presentation/Cardasset.h"
#include "presentation/PresentationTest.h"

namespace {
TEST_F(PresentationTest, TheAtlasIsCutByItsListAndAMissingPieceIsNamed)
{
    // The last two fields of a row are the height and the repeat flag.
    write("spritesheet/bigasset.tsv", "bg_app\t2\t1\t4\t4\t1\nbtn_red\t0\t-2\t6\t5\t0\n");
    Bitmap picture(8, 8);
    EXPECT_TRUE(Bigasset::initWithBitmapData(picture));
    EXPECT_TRUE(picture.empty()) << "the pixels are on the GPU now";
    EXPECT_EQ(Bigasset::btn_red->height(), 5) << "a piece may reach beyond the edge";
    EXPECT_TRUE(Bigasset::bg_app->repeat());
    EXPECT_FALSE(Bigasset::btn_red->repeat());
    EXPECT_TRUE(Bigasset::btn_yellow) << "screens can draw it all the same";
    // One log entry names all missing pieces together. The spaces around a name keep it from
    // matching part of a longer one.
    ASSERT_EQ(log.size(), 1u);
    EXPECT_THAT(log[0], testing::HasSubstr(" btn_yellow "));
    EXPECT_THAT(log[0], testing::Not(testing::HasSubstr(" btn_red ")));
}

TEST_F(PresentationTest, EachCardFindsItsOwnThumbnail)
{
    Bitmap picture(2000, 2000);
    Cardasset::initWithBitmapData(picture);
    const auto place = [](int id) {
        const Texture::Source& source = Cardasset::getTextureByID(id)->source();
        // The source is given in fractions of the picture, so it is scaled back to pixels. Twenty
        // cards of 100 pixels fill a row: card 21 has index 20, which is column 0 of row 1.
        return Point{std::round(source.left * 2000), std::round(source.top * 2000)};
    };
    EXPECT_EQ(place(1), (Point{0, 0}));
    EXPECT_EQ(place(20), (Point{1900, 0}));
    EXPECT_EQ(place(21), (Point{0, 100}));
    EXPECT_EQ(place(400), (Point{1900, 1900}));
    EXPECT_FALSE(Cardasset::getTextureByID(0));
    EXPECT_FALSE(Cardasset::getTextureByID(GameMetaData::totalCards() + 1));
}
}

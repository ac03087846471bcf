#include "display/Texture.h"

#include <gmock/gmock.h>

#include <stdexcept>

namespace {
std::string errorOf(const std::string& data)
{
    try {
        Bitmap::decode(data);
        return "none";
    }
    catch (const std::runtime_error& error) {
        return error.what();
    }
}

TEST(Pictures, APngKeepsItsPixels)
{
    Bitmap bitmap(3, 2);
    bitmap.fill(0x80FF0000);
    EXPECT_EQ(bitmap.pixel(0, 0)[0], 0x80) << "premultiplied";
    const Bitmap again = Bitmap::decode(bitmap.encodePng());
    ASSERT_EQ(again.width(), 3);
    ASSERT_EQ(again.height(), 2);
    EXPECT_TRUE(std::equal(bitmap.pixel(0, 0), bitmap.pixel(0, 0) + 24, again.pixel(0, 0)));
}

TEST(Pictures, DenseOnesKeepTheirSizeInPoints)
{
    std::string png = Bitmap(8, 4).encodePng();
    png.insert(33, std::string("\0\0\0\x09pHYs\0\0\x16\x25\0\0\x16\x25\1\x49\x52\x24\xF0", 21));
    const auto dense = Texture::fromBitmap(Bitmap::decode(png));
    EXPECT_EQ(dense->width(), 4);
    const auto part = Texture::region(dense, {1, 1, 2, 1});
    EXPECT_EQ(part->width(), 2);
    EXPECT_EQ(part->height(), 1);
    const Texture::Source& source = part->source();
    EXPECT_EQ(source.left, 0.25f);
    EXPECT_EQ(source.top, 0.5f);
    EXPECT_EQ(source.across, 0.5f);
    EXPECT_EQ(source.down, 0.5f);
}

TEST(Pictures, CopiesStayWithinBothPictures)
{
    Bitmap target(4, 4), source(4, 4);
    source.fill(0xFFFFFFFF);
    target.copy(source, -1, 2, 10, 10, 2, -1);
    int white = 0;
    for (int y = 0; y < 4; ++y)
        for (int x = 0; x < 4; ++x) white += target.pixel(x, y)[0] == 255;
    EXPECT_EQ(white, 1);
    EXPECT_EQ(target.pixel(3, 0)[0], 255);
}

TEST(Pictures, BrokenOnesSayWhatIsWrongBeforeTheyTakeMemory)
{
    Bitmap bitmap(64, 64);
    bitmap.fill(0xFF123456);
    const std::string png = bitmap.encodePng();
    EXPECT_EQ(errorOf(""), "picture is empty");
    EXPECT_EQ(errorOf("GIF89a"), "neither a PNG nor a JPEG");
    for (const std::size_t length : {4u, 20u, 40u, unsigned(png.size() - 20)})
        EXPECT_NE(errorOf(png.substr(0, length)), "none") << length << " bytes";

    std::string claimsMuch = png;
    claimsMuch.replace(16, 17, std::string("\0\0\x1F\xFF\0\0\x1F\xFF\x08\x06\0\0\0\x92\x90\xDC\xE0", 17));
    EXPECT_EQ(errorOf(claimsMuch), "picture ends too early");

    const char hugeJpeg[] = "\xFF\xD8\xFF\xC0\x00\x0B\x08\xEA\x60\xEA\x60\x01\x01\x11\x00"
                            "\xFF\xDA\x00\x08\x01\x01\x00\x00\x3F\x00";
    EXPECT_THAT(errorOf({hugeJpeg, sizeof hugeJpeg}), testing::HasSubstr("60000"));
}
}

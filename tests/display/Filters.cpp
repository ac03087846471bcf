#include "display/FilteredContainer.h"
#include "display/Shape.h"
#include "display/Snapshot.h"

#include <gtest/gtest.h>

namespace {
int brightness(const Bitmap& picture, int x, int y)
{
    return picture.pixel(x, y)[0];
}

Bitmap grey(int side)
{
    Bitmap picture(side, side);
    picture.fill(0xFF808080);
    return picture;
}

TEST(Filters, AColourMatrixWorksOnPlainColoursAndTheirOpacity)
{
    const struct {
        std::array<double, 20> rows;
        std::uint32_t given;
        std::array<int, 4> expected; // premultiplied
    } cases[] = {
        {{1, 0, 0, 0, 10, 0, 1, 0, 0, 10, 0, 0, 1, 0, 10, 0, 0, 0, 1, 0}, 0xFF6496FA, {110, 160, 255, 255}},
        {{.4, .4, .4, 0, 0, .4, .4, .4, 0, 0, .4, .4, .4, 0, 0, 0, 0, 0, 1, 0}, 0xFF643200, {60, 60, 60, 255}},
        {{0, 0, 0, 0, 200, 0, 0, 0, 0, 100, 0, 0, 0, 0, 0, 0, 0, 0, 1, 0}, 0x80FFFFFF, {100, 50, 0, 128}},
    };
    for (const auto& [rows, given, expected] : cases) {
        Bitmap picture(1, 1);
        picture.fill(given);
        applyFilter(ColourMatrix{rows}, picture);
        for (int i = 0; i < 4; ++i) EXPECT_NEAR(picture.pixel(0, 0)[i], expected[i], 1) << i;
    }
}

TEST(Filters, ABevelShinesOnTheSideThatItsAngleNames)
{
    for (const auto& [angle, bright, dark] : {std::tuple{90., Point{20, 0}, Point{20, 39}},
                                              {270., Point{20, 39}, Point{20, 0}},
                                              {0., Point{0, 20}, Point{39, 20}}})
    {
        Bitmap picture = grey(40);
        applyFilter(InnerBevel{2, angle, 0xFFFFFF, 1, 0, 1, 4, 4, 1}, picture);
        EXPECT_GT(brightness(picture, int(bright.x), int(bright.y)), 160) << angle;
        EXPECT_LT(brightness(picture, int(dark.x), int(dark.y)), 90) << angle;
        EXPECT_EQ(brightness(picture, 20, 20), 128) << angle;
    }
}

TEST(Filters, AShadowFallsBesideAPictureAndAGlowStaysInside)
{
    Bitmap picture(40, 40);
    picture.copy(grey(10), 0, 0, 10, 10, 10, 10);
    applyFilter(DropShadow{8, 0, 0xFF0000, 0.5, 0, 0, 1}, picture);
    EXPECT_EQ(picture.pixel(25, 15)[0], 128);
    EXPECT_EQ(picture.pixel(25, 15)[3], 128);
    EXPECT_EQ(picture.pixel(15, 15)[1], 128) << "the picture lies on its shadow";
    EXPECT_EQ(picture.pixel(5, 15)[3], 0);

    applyFilter(InnerGlow{0, 1, 6, 6, 2}, picture);
    EXPECT_EQ(picture.pixel(5, 15)[3], 0);
    EXPECT_LT(brightness(picture, 10, 15), 60);
}

TEST(Shape, PaintsGradientsRoundCornersAndOutlines)
{
    const auto shape = make<Shape>();
    shape->roundedRectangle({0, 0, 40, 100}, 10, {{{0, 0xFF0000}, {1, 0x0000FF, 0.5}}});
    const Bitmap filled = snapshot(*shape, {0, 0, 40, 100});
    EXPECT_EQ(filled.pixel(0, 0)[3], 0);
    EXPECT_GT(filled.pixel(20, 1)[0], 245);
    EXPECT_NEAR(filled.pixel(20, 98)[2], 128, 4);
    EXPECT_NEAR(filled.pixel(20, 98)[3], 128, 4);

    shape->clear();
    EXPECT_TRUE(shape->contentBounds().empty());
    shape->circle({20, 20}, 18, Paint::colour(0x00FF00, 1, 4));
    EXPECT_EQ(shape->contentBounds(), (Rect{0, 0, 40, 40}));
    const Bitmap ring = snapshot(*shape, {0, 0, 40, 40}, 2);
    EXPECT_EQ(ring.pixel(40, 40)[3], 0);
    EXPECT_EQ(ring.pixel(4, 40)[1], 255);
}

TEST(FilteredContainer, FollowsItsContent)
{
    const auto box = make<FilteredContainer>();
    const auto shape = box->addChild(make<Shape>());
    shape->circle({20, 20}, 20, Paint::colour(0x808080));
    box->filters({ColourMatrix{{0, 0, 0, 0, 255, 0, 1, 0, 0, 0, 0, 0, 1, 0, 0, 0, 0, 0, 1, 0}}});
    const auto middle = [&] {
        const Bitmap picture = snapshot(*box, {0, 0, 40, 40});
        return std::pair<int, int>(picture.pixel(20, 20)[0], picture.pixel(20, 20)[1]);
    };
    EXPECT_EQ(middle(), std::pair(255, 128));
    shape->clear();
    shape->circle({20, 20}, 20, Paint::colour(0x404040));
    EXPECT_EQ(middle(), std::pair(255, 64));
    box->filters({});
    EXPECT_EQ(middle(), std::pair(64, 64));
}
}

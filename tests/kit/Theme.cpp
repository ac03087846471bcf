#include "kit/AlertOptions.h"

#include <gtest/gtest.h>

namespace {
TEST(BootstrapTheme, DoublesItsSizesOnDenseScreens)
{
    const BootstrapTheme plain(false), dense(true);
    EXPECT_EQ(dense.font_h1->fontSize, 64) << "the largest headline is the exception";
    EXPECT_EQ(plain.font_h1->fontSize, 38);
    for (const auto font : {&Theme::font_h2, &Theme::font_h3, &Theme::font_h4, &Theme::font_h5, &Theme::font_legend,
                            &Theme::font_normal_dark})
        EXPECT_EQ((dense.*font)->fontSize, 2 * (plain.*font)->fontSize);

    const auto bevel = [](const Theme& theme) { return std::get<InnerBevel>(theme.button_info->fill->filters[1]); };
    EXPECT_EQ(bevel(dense), (InnerBevel{2, 90, 0xFFFFFF, 0.7, 0, 0.246094, 2, 4, 1}));
    EXPECT_EQ(bevel(plain), (InnerBevel{1, 90, 0xFFFFFF, 0.7, 0, 0.246094, 1, 2, 1}));
    EXPECT_EQ(dense.button_info->fill->filters[0], plain.button_info->fill->filters[0]);
    EXPECT_EQ(dense.button_default->padding, 16);
}

TEST(Styles, AChangeShowsEverywhereButInClones)
{
    PlexorFramework::theme = std::make_shared<BootstrapTheme>();
    auto& theme = *PlexorFramework::theme;
    const AlertOptions first("a"), second("b");
    first.fontStyle->color = 0x6F582B;
    EXPECT_EQ(second.fontStyle->color, 0x6F582Bu);

    const auto copy = theme.button_primary->clone();
    const auto bare = theme.button_primary->clone(false);
    theme.button_primary->font->fontSize = 99;
    theme.button_primary->fill->filters.clear();
    EXPECT_EQ(copy->font->fontSize, 13);
    EXPECT_EQ(copy->fill->filters.size(), 3u);
    EXPECT_EQ(copy->fill->colorTop, 0x0081D2);
    EXPECT_EQ(bare->fill->colorTop, 0xFFFFFF);
    EXPECT_EQ(bare->fill->cornerRadius, 0);

    copy->fill->colorMiddle = 0x123456;
    copy->fill->color(0xFF0000);
    EXPECT_EQ(copy->fill->colorMiddle, FillStyle::NONE);
    EXPECT_EQ(copy->fill->colorBottom, 0xFF0000);
}
}

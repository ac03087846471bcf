#include "kit/MainScreen.h"
#include "kit/UIScreen.h"

#include <gtest/gtest.h>

namespace {
TEST(DesignFrame, LiesInTheMiddleOfAnyWindow)
{
    const struct {
        CGRect window;
        std::string_view type;
        double scale, x, y;
    } cases[] = {
        {{640, 960}, MainScreen::SCREEN_iPHONE, 1, 0, 0},
        {{640, 1136}, MainScreen::SCREEN_FIX_WIDTH, 1, 0, 88},
        {{640, 853}, MainScreen::SCREEN_FIX_HEIGHT, 853.0 / 960, 640 * (1 - 853.0 / 960) / 2, 0},
    };
    for (const auto& expected : cases) {
        MainScreen::fit(expected.window);
        EXPECT_EQ(MainScreen::screenType(), expected.type);
        EXPECT_DOUBLE_EQ(MainScreen::scale(), expected.scale);
        EXPECT_DOUBLE_EQ(MainScreen::gameRectangle().x, expected.x);
        EXPECT_DOUBLE_EQ(MainScreen::gameRectangle().y, expected.y);
    }
}

TEST(DesignFrame, FillsWindowsOfAnotherShape)
{
    const CGRect before = UIScreen::applicationFrame();
    const double scale = UIScreen::scale();
    UIScreen::initDeviceFrame(640, 1066, 0.75);
    EXPECT_DOUBLE_EQ(MainScreen::growth({0, 0, 480, 800}), 1);
    EXPECT_DOUBLE_EQ(MainScreen::growth({0, 0, 480, 720}), 1) << "only the bars have gone";
    EXPECT_DOUBLE_EQ(MainScreen::growth({0, 0, 1920, 1080}), 1.5);
    UIScreen::initDeviceFrame(before.width, before.height, scale);
}
}

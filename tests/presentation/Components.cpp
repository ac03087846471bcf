/*
 * Checks the smaller building blocks of the screens: panels, labels, buttons, menu rows, running
 * numbers and blinking pictures. The fixture cuts the atlas first, since several of them are made
 * from its pieces. Most checks read positions of children by index, so the order in which a
 * component adds its children matters here.
 */
#include "presentation/BG9Slide.h"
#include "presentation/Bigasset.h"
#include "presentation/BlinkObject.h"
#include "presentation/ButtonLabel.h"
#include "presentation/MenuItemView.h"
#include "presentation/PresentationTest.h"
#include "presentation/RunningNumber.h"
#include "presentation/StyledLabel.h"

namespace {
struct Components : PresentationTest {
    Components() { cutAtlas(); }
};

TEST_F(Components, APanelsBarsFollowItsHeightWhenTold)
{
    const auto panel = make<BG9Slide>(500, make<Image>(Bigasset::icon_gift_bag), BG9Slide::DOWN);
    const auto bottom = [&] { return panel->childAt(1)->y(); };
    EXPECT_EQ(bottom(), 475);
    // Setting the height alone moves nothing; updateBolder then puts the lower bar 25 above the
    // new bottom edge, at 300 - 25 = 275.
    panel->bg_height(300);
    EXPECT_EQ(bottom(), 475);
    panel->updateBolder();
    EXPECT_EQ(bottom(), 275);
    EXPECT_EQ(panel->childAt(3)->x(), 240) << "the icon stands in the middle";
    EXPECT_EQ(panel->width(), 560);

    const auto jewel = make<BG9Slide>(100, nullptr, BG9Slide::WITH_JEWEL_UP);
    EXPECT_EQ(jewel->childAt(1)->y(), 100);
    EXPECT_EQ(jewel->childAt(2)->y(), -30);
}

TEST_F(Components, ALabelThatWasShrunkGrowsBackForAShorterText)
{
    const auto label = make<StyledLabel>("Episode", 1);
    const double natural = label->width();
    label->setText("The Long Way to the Edge of the World", 200);
    EXPECT_NEAR(label->width(), 200, 1);
    // The scale has to be worked out from the natural width each time. Applied on top of the
    // earlier shrinking, it would leave the short text too small.
    label->setText("Episode", 200);
    EXPECT_EQ(label->width(), natural);

    label->setText("1234567 coins", 0, true);
    // The commas are only drawn; text() still returns what was set.
    EXPECT_EQ(label->text(), "1234567 coins");
    EXPECT_TRUE(find(*label, "1,234,567 coins"));
    label->setAlignToRight();
    EXPECT_NEAR(label->bounds(label).right(), 0, 1);
}

TEST_F(Components, AButtonsTextStaysWithinItsFrame)
{
    const auto button =
        make<ButtonLabel>(make<Image>(Bigasset::btn_red), "A text far too long for a button", "Kozuka", 40);
    const Rect letters = button->label->textBounds();
    EXPECT_LE(letters.width, 197 * 0.84);
    const Rect label = button->label->bounds(button);
    // 197 / 2 is a division of whole numbers and gives 98; the tolerance of 1 covers the lost
    // half.
    EXPECT_NEAR(label.x + label.width / 2, 197 / 2, 1);
}

TEST_F(Components, AMenuRowPlacesItsPartsAndDimsWhilePressed)
{
    const auto row = game->addChild(make<MenuItemView>());
    row->initAsTextLabelMenuItem("Friends", Bigasset::icon_friend, MenuItemView::BG_LIST_TYPE_B);
    EXPECT_EQ(row->childAt(1)->x(), 37);
    EXPECT_EQ(row->childAt(2)->x(), 41.5);
    EXPECT_EQ(row->height(), 103);
    row->touchResponder->addEventListener(UITouchEvent::TOUCH_TAB, row, hear("tap"));

    touch(Touch::began, 300, 40);
    EXPECT_EQ(row->alpha(), 0.6);
    // Disabled in the middle of a touch, the row must drop its pressed look by itself, and neither
    // that touch nor the next tap may count.
    row->touchable(false);
    EXPECT_EQ(row->alpha(), 1) << "the end of the touch won't reach it";
    touch(Touch::ended, 300, 40);
    tap(300, 40);
    EXPECT_TRUE(heard.empty());
    row->touchable(true);
    tap(300, 40);
    EXPECT_EQ(heard, Heard{"tap"});
}

TEST_F(Components, ANumberRunsToItsTargetInAThirdOfASecond)
{
    const auto number = make<RunningNumber>(100, 30, 0, 22, "Futura", true, "+");
    const auto run = [&](int frames) {
        while (frames-- > 0) native->tick(1.0 / 60);
        return number->text();
    };
    number->setNumber(1000);
    // Each frame covers 30% of what is left: 300 of 1000, then 210 of the remaining 700, which
    // makes 510.
    EXPECT_EQ(run(1), "+300");
    EXPECT_EQ(run(1), "+510");
    EXPECT_EQ(run(20), "+1,000");
    number->setNumber(0);
    run(1);
    // Without animation the number jumps, and the run towards 0 that is under way must not pull it
    // back.
    number->setNumber(1500, false);
    EXPECT_EQ(run(1), "+1,500");
}

TEST_F(Components, ABlinkingPictureFadesWithPauses)
{
    const auto picture = make<Quad>(10, 10);
    const auto blink = make<BlinkObject>(picture, 1s, 100ms, 0.5);
    // Starts with a pause of 0.1 s at 0.5. The fade up ends at 1.1 s and the fade down at 2.2 s,
    // each followed by a pause, so the samples at 1.14 s and 2.26 s fall into pauses.
    stepFrames(0.09s);
    EXPECT_EQ(picture->alpha(), 0.5);
    stepFrames(1.05s);
    EXPECT_EQ(picture->alpha(), 1);
    stepFrames(1.12s);
    EXPECT_EQ(picture->alpha(), 0.5);
    stepFrames(0.5s);
    const double half = picture->alpha();
    // Destroyed halfway through a fade, it leaves the picture as it is.
    blink->destroy();
    stepFrames(3s);
    EXPECT_EQ(picture->alpha(), half);
}
}

/*
 * Checks the icon of a single card: holding it opens a detail screen, and its pictures load after
 * a delay. The fixture puts its own maker of detail screens into SingleCardIconHold and keeps the
 * callback it receives, so a test can close the screen when it likes.
 */
#include "kit/UICalloutViewController.h"
#include "presentation/Cardasset.h"
#include "presentation/PresentationTest.h"
#include "presentation/SingleCardIconLoader.h"

namespace {
struct Detail : UIViewController {
    void loadView() override { view(make<UIView>()->initWithFrame({640, 960})); }
};

struct CardIcons : PresentationTest {
    CardIcons()
    {
        Bitmap picture(8, 8);
        Cardasset::initWithBitmapData(picture);
        SingleCardIconHold::makeCardDetail = [this](Ref<UserCard>, Callback<> onClose) {
            close = onClose;
            return make<Detail>();
        };
        game->addChild(screen->view());
        page->addChild(icon);
        game->addChild(page);
        // Set after the icon was made, so the icon has to read the card when it loads.
        card->cardDataID(7);
    }
    // The maker is static and captures this fixture, so it must not outlive it.
    ~CardIcons() override { SingleCardIconHold::makeCardDetail = nullptr; }

    std::size_t open() const { return screen->childViewControllers().size(); }

    Ref<UICalloutViewController> screen = make<UICalloutViewController>();
    Ref<UIView> page = make<UIView>()->initWithFrame({640, 960});
    Ref<UserCard> card = make<UserCard>();
    // Has to be declared after card, which it is built from.
    Ref<SingleCardIconLoader> icon = make<SingleCardIconLoader>(card);
    Callback<> close;
};

TEST_F(CardIcons, AHeldThumbnailOpensTheDetailAndBlocksThePageUntilItCloses)
{
    icon->onHoldTouch(page, screen);
    icon->loadSmallImage();
    touch(Touch::began, 50, 50);
    stepFrames(250ms);
    touch(Touch::ended, 50, 50);
    stepFrames(1s);
    EXPECT_EQ(open(), 0u) << "lifted too early";

    touch(Touch::began, 50, 50);
    touch(Touch::moved, 50, 75);
    stepFrames(1s);
    touch(Touch::ended, 50, 75);
    EXPECT_EQ(open(), 0u) << "drifted away";

    // Moving 20 pixels is still a hold, while 25 was too far. The detail opens between 250 and 320
    // ms, with the finger still down.
    touch(Touch::began, 50, 50);
    touch(Touch::moved, 70, 50);
    stepFrames(320ms);
    EXPECT_EQ(open(), 1u);
    EXPECT_FALSE(page->touchable());
    touch(Touch::ended, 70, 50);
    icon->destroy(); // the page makes its icons anew meanwhile
    close();
    EXPECT_TRUE(page->touchable());
}

TEST_F(CardIcons, APictureFromTheServerTakesTheSizeThatWasAskedFor)
{
    write("cards/medium/7.jpg", Bitmap(300, 300).encodePng());
    icon->loadMediumImage(200, 0, {nullptr, hear("shown")});
    icon->complete().add(nullptr, hear("complete"));
    ASSERT_TRUE(settle([&] { return heard.size() == 2; }));
    // The height asked for is applied, and the 0 leaves the width at the picture's own 300.
    EXPECT_EQ(icon->height(), 200);
    EXPECT_EQ(icon->width(), 300);

    icon->loadLargeImage({nullptr, hear("late")});
    icon->removeFromParent();
    stepFrames(1s);
    EXPECT_EQ(heard.size(), 2u) << "nobody sees it any more";
}
}

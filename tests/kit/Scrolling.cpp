#include "KitTest.h"

#include "kit/TouchComposer.h"
#include "kit/UIScrollView.h"

namespace {
struct Scrolling : KitTest {
    struct List : UIScrollView {
        std::vector<std::string>& heard;
        explicit List(std::vector<std::string>& heard) : heard(heard) {}
        void activeMoveX() override { heard.push_back("sideways"); }
        void deactiveMoveX() override { heard.push_back("vertical"); }
    };

    Scrolling()
    {
        list->initWithFrame({640, 600});
        list->addContent(make<Quad>(640, 980)); // and 20 below: it scrolls by 400
        game->addChild(list);
        frame();
        list->signalPage.add(list, [this](UIScrollView::Event event) {
            if (event != UIScrollView::MOVE) heard.push_back(event == UIScrollView::START ? "start" : "stop");
        });
    }

    /// Moves the finger down (or up) by some points in each frame.
    void drag(std::initializer_list<double> steps)
    {
        touch(Touch::began, 320, y = 300);
        move(steps);
    }
    void move(std::initializer_list<double> steps)
    {
        for (const double step : steps) {
            touch(Touch::moved, 320, y += step);
            frame();
        }
    }
    void release() { touch(Touch::ended, 320, y); }

    Ref<List> list = make<List>(heard);
    double y = 0;
};

TEST_F(Scrolling, TheBarShowsWhereTheListIs)
{
    const struct {
        double position, barY, barHeight;
    } cases[] = {{0, 4, 355.2}, {-400, 240.8, 355.2}, {50, 4, 305.2}, {-450, 320.4, 275.6}};
    for (const auto& c : cases) {
        list->position(c.position);
        drag({0});
        EXPECT_NEAR(list->scrollSprite()->y(), c.barY, 0.01) << c.position;
        EXPECT_NEAR(list->scrollSprite()->height(), c.barHeight, 0.01) << c.position;
        release();
        frame(1s);
    }
}

TEST_F(Scrolling, FollowsTheFingerAndHalfAsFastPastItsEnds)
{
    drag({-10, -15});
    EXPECT_EQ(list->position(), -25);
    move({30, 20});
    EXPECT_EQ(list->position(), 15) << "25 back to the top and 5 beyond it, then half of 20";
    release();
    frame(0.2s);
    EXPECT_GT(list->position(), 0);
    frame(0.2s);
    EXPECT_EQ(list->position(), 0);
    frame(0.4s);
    EXPECT_EQ(heard, (Heard{"start", "stop"}));
}

TEST_F(Scrolling, CoastsWithTwiceTheLastSpeedAlsoAfterAFrameOfRest)
{
    drag({-10, 0});
    release();
    frame();
    EXPECT_DOUBLE_EQ(list->position(), -28);
    frames(60);
    EXPECT_FALSE(list->scrollOn());
    EXPECT_NEAR(list->position(), -185, 1);
    frame(0.4s);
    EXPECT_EQ(heard.back(), "stop");
}

TEST_F(Scrolling, AFastFlingTurnsPastTheEnd)
{
    drag({-80, -80, -80});
    release();
    double lowest = 0;
    for (int i = 0; i < 60; ++i) {
        frame();
        lowest = std::min(lowest, list->position());
    }
    EXPECT_LT(lowest, -450);
    EXPECT_GT(lowest, -700) << "at most half the area beyond";
    EXPECT_EQ(list->position(), -400);
}

TEST_F(Scrolling, ATouchWithoutMovementStopsTheListAndShowsNoBar)
{
    touch(Touch::began, 0, 300);
    touch(Touch::ended, 0, 300);
    EXPECT_TRUE(heard.empty()) << "the border doesn't count";
    drag({0});
    release();
    frames(40);
    EXPECT_EQ(heard, Heard{"start"});

    drag({-40});
    release();
    frames(3);
    const double position = list->position();
    drag({0, 0});
    EXPECT_NEAR(list->position(), position, 0.5) << "it rests on a whole point";
}

TEST_F(Scrolling, OnlyATapOnAListAtRestReachesItsRows)
{
    make<TouchComposer>(list->getContentAt(0))->click(list, [this] { heard.push_back("row"); });
    const auto button = list->addChild(make<Quad>(60, 60));
    make<TouchComposer>(button)->click(list, [this] { heard.push_back("button"); });
    const auto rowsTapped = [this] { return std::count(heard.begin(), heard.end(), "row"); };
    drag({-2, -2, -2, -2, -2, -2});
    release();
    EXPECT_EQ(rowsTapped(), 0) << "a slow drag";

    drag({-40, -40});
    release();
    frames(3);
    tap(30, 30);
    EXPECT_EQ(heard.back(), "button") << "it doesn't move with the rows";
    drag({-40, -40});
    release();
    frames(3);
    tap(320, 300);
    frames(60);
    EXPECT_EQ(rowsTapped(), 0) << "it only stopped the list";
    tap(320, 300);
    EXPECT_EQ(rowsTapped(), 1);

    frame();
    list->clipsToBounds(true);
    tap(320, 700);
    EXPECT_EQ(rowsTapped(), 1) << "that part of it doesn't show";
}

TEST_F(Scrolling, AFingerThatSlipsALittleLosesNoTap)
{
    int taps = 0;
    make<TouchComposer>(list->getContentAt(0))->click(list, [&taps] { ++taps; });
    for (const double position : {0, -200, -400})
        for (const double slip : {-1, 1}) {
            list->position(position);
            taps = 0;
            drag({slip, slip});
            release();
            frames(12);
            tap(320, 300);
            EXPECT_EQ(taps, 2) << "at " << position << " by " << slip;
            frames(60);
        }
}

TEST_F(Scrolling, AListThatLosesTheRowUnderTheFingerGoesOn)
{
    drag({-10});
    list->removeContentAt(0, true);
    list->addContent(make<Quad>(640, 980));
    move({-10});
    EXPECT_EQ(list->position(), -20);
    release();
    frames(60);
    drag({0});
    release();
    frames(60);
    EXPECT_FALSE(list->scrollOn());
}

TEST_F(Scrolling, AShorterListShowsItsEnd)
{
    list->position(-400);
    list->getContentAt(0)->height(680);
    list->setNeedsLayout();
    frame();
    EXPECT_EQ(list->position(), -100);
}

TEST_F(Scrolling, ComesToRestInItsRangeWhateverEndsItsRun)
{
    drag({0, -40, -40});
    release();
    frame(); // it coasts
    list->removeFromParent();
    game->addChild(list);
    frames(60);
    EXPECT_EQ(list->scrollSprite()->alpha(), 0) << "the page went away and came back";

    Stage::turnWheel({320, 300}, -9);
    frame();
    list->removeContentAt(0, true);
    list->addContent(make<Quad>(640, 680));
    frames(60);
    EXPECT_EQ(list->position(), -100) << "the end that it ran to has gone";
}

TEST_F(Scrolling, RowsFarOutsideTheAreaAreNotDrawn)
{
    list->clipsToBounds(true);
    for (int i = 0; i < 1000; ++i) list->addContent(make<Quad>(640, 100))->y(1000 + i * 100);
    frame();
    frame();
    EXPECT_LT(renderer.list().vertices.size(), 200u);
    list->position(-50'000);
    frame();
    EXPECT_GT(renderer.list().vertices.size(), 24u);
}

TEST_F(Scrolling, ALockedAxisDecidesOncePerTouch)
{
    list->isLockScrollAxis = true;
    touch(Touch::began, 320, 300);
    touch(Touch::moved, 327, 304);
    touch(Touch::moved, 327, 400);
    frame();
    touch(Touch::ended, 327, 400);
    frames(5);
    EXPECT_EQ(heard, Heard{"sideways"});
    EXPECT_EQ(list->position(), 0);

    drag({-7});
    EXPECT_EQ(heard, (Heard{"sideways", "start", "vertical"}));
    EXPECT_EQ(list->position(), -7);
}

TEST_F(Scrolling, ShortContentSpringsBack)
{
    static_cast<Quad*>(list->getContentAt(0))->height(100);
    list->updateContainer();
    EXPECT_FALSE(list->canMove());
    EXPECT_FALSE(list->scrollSprite()->visible());
    drag({10, 10});
    EXPECT_EQ(list->position(), 15);
    release();
    frame(0.4s);
    EXPECT_EQ(list->position(), 0);
}

TEST_F(Scrolling, RestsWhileItIsOffTheStage)
{
    drag({-10});
    const Ref<UIScrollView> kept = list;
    list->removeFromParent();
    release();
    frames(5);
    EXPECT_EQ(list->position(), -10);
    game->addChild(list);
    drag({-10});
    EXPECT_EQ(list->position(), -20);
}
}

#include "menu/MenuTest.h"
#include "menu/pages/NavigationBarViewController.h"

using testing::ElementsAre;

namespace {
struct StoneBar : MenuTest {
    StoneBar() { show(layer); }

    Node& stone() { return *layer->view()->childAt(0); }

    Ref<NavigationBarViewController> layer = make<NavigationBarViewController>();
};

TEST_F(StoneBar, ArrivesOnTimeAndStaysInTheMiddle)
{
    const double middle = stone().x();
    for (int i = 0; i < 10; ++i) {
        layer->pullStoneBar(hearing("up"));
        stepFrames(780ms);
        EXPECT_TRUE(heard.empty());
        stepFrames(40ms);
        EXPECT_THAT(heard, ElementsAre("up"));
        EXPECT_EQ(stone().y(), 22);

        layer->dropStoneBar(hearing("down"));
        stepFrames(720ms);
        EXPECT_THAT(heard, ElementsAre("up", "down"));
        EXPECT_EQ(stone().y(), 72);
        heard.clear();
    }
    stepFrames(500ms);
    EXPECT_EQ(stone().x(), middle);
}

TEST_F(StoneBar, ObeysTheLaterMove)
{
    for (const Seconds between : {50ms, 400ms}) {
        layer->pullStoneBar(hearing("up"));
        stepFrames(between);
        layer->dropStoneBar(hearing("down"));
        stepFrames(2s);
        EXPECT_TRUE(layer->isDroped());
        EXPECT_EQ(stone().y(), 72);
        EXPECT_THAT(heard, ElementsAre("down"));
        heard.clear();
    }
}
}

#include "menu/MenuTest.h"
#include "presentation/PopupConfirmWithOKViewController.h"
#include "presentation/PopupOkAndCancelViewController.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {
struct Popups : MenuTest {
    Ref<UIViewController> question()
    {
        return make<PopupOkAndCancelViewController>(540, 200, "Go on?", hearing("ok"), hearing("cancel"));
    }
};

TEST_F(Popups, TakeNoTouchesOnTheirWay)
{
    presenter->slideUp(question());
    stepFrames(690ms);
    EXPECT_FALSE(game->gate().open());
    stepFrames(30ms);
    EXPECT_TRUE(game->gate().open());
    tapText(*game, "Cancel");
    EXPECT_FALSE(game->gate().open());
    stepFrames(620ms);
    EXPECT_TRUE(game->gate().open());
    EXPECT_EQ(popups(), 0u);
}

TEST_F(Popups, AQuestionAnswersWhenItHasGone)
{
    for (const std::string button : {"OK", "Cancel"}) {
        presenter->slideUp(question());
        stepFrames(1s);
        tapText(*game, button);
        stepFrames(590ms);
        EXPECT_THAT(heard, IsEmpty()) << button;
        stepFrames(30ms);
        EXPECT_THAT(heard, ElementsAre(button == "OK" ? "ok" : "cancel"));
        heard.clear();
    }
}

TEST_F(Popups, AMessageAnswersAtOnce)
{
    presenter->slideUp(make<PopupConfirmWithOKViewController>("Well done", nullptr, hearing("read")));
    stepFrames(1s);
    tapText(*game, "OK");
    EXPECT_THAT(heard, ElementsAre("read"));
    stepFrames(1s);
    EXPECT_THAT(heard, ElementsAre("read"));
}

TEST_F(Popups, AQuestionWithoutPresenterIsLeftToItsScreen)
{
    root->calloutViewController(nullptr);
    root->addChildViewController(question());
    tapText(*game, "OK");
    EXPECT_THAT(heard, ElementsAre("ok"));
    EXPECT_TRUE(shows("Go on?"));
}
}

#include "KitTest.h"

#include "kit/UICalloutViewController.h"

namespace {
struct Popup : UIViewController {
    explicit Popup(double height) : height(height) {}
    void loadView() override { view(make<UIView>()->initWithFrame({640, height})); }
    double height;
};

struct Sheets : KitTest {
    Sheets()
    {
        game->addChild(behind);
        game->addChild(callout->view());
    }
    ~Sheets() override { callout->destroy(); }

    Ref<UIView> behind = make<UIView>();
    Ref<UICalloutViewController> callout = make<UICalloutViewController>(behind);
    Ref<Popup> sheet = make<Popup>(300);
    Ref<Popup> other = make<Popup>(1000);
};

TEST_F(Sheets, SlideUpOverADimLayerAndOffAgain)
{
    callout->slideUp(sheet, true);
    callout->slideUp(sheet);
    UIView* dim = static_cast<UIView*>(callout->view()->childAt(0));
    EXPECT_EQ(callout->view()->childCount(), 2u);
    EXPECT_EQ(sheet->view()->y(), 960);
    frame(0.69s);
    EXPECT_TRUE(behind->visible());
    EXPECT_FALSE(game->gate().open());
    EXPECT_TRUE(native->gate().open()) << "alerts go on";
    frame(0.02s);
    EXPECT_FALSE(behind->visible());
    EXPECT_TRUE(game->gate().open());
    EXPECT_EQ(sheet->view()->y(), 660);
    EXPECT_EQ(dim->background()->alpha(), 0.5);

    callout->slideOff(sheet, callout, hear("off"));
    EXPECT_TRUE(behind->visible()) << "at once";
    EXPECT_FALSE(game->gate().open());
    frame(0.59s);
    EXPECT_TRUE(callout->isSheet(sheet));
    frame(0.02s);
    EXPECT_EQ(heard, Heard{"off"});
    EXPECT_TRUE(sheet->ended());
    EXPECT_EQ(callout->view()->childCount(), 0u);
    EXPECT_TRUE(game->gate().open());
    callout->slideOff(sheet, callout, hear("again"));
    frame(1s);
    EXPECT_EQ(heard, Heard{"off"});
}

TEST_F(Sheets, CanTurnBackOnTheirWayUp)
{
    callout->slideUp(sheet, true);
    frame(0.4s);
    const double way = sheet->view()->y();
    EXPECT_LT(way, 960);
    callout->slideOff(sheet);
    frame(0.1s);
    EXPECT_EQ(sheet->view()->y(), way);
    frame(0.6s);
    EXPECT_TRUE(sheet->ended());
    EXPECT_TRUE(behind->visible());
    EXPECT_TRUE(game->gate().open());
}

TEST_F(Sheets, EachFreesOnlyTheInputThatItHeldItself)
{
    game->gate().hold("alert");
    callout->slideUp(sheet);
    frame(0.5s);
    callout->slideUp(other);
    frame(0.3s);
    EXPECT_EQ(game->gate().holders().size(), 2u) << "the first sheet has arrived";
    frame(0.5s);
    EXPECT_EQ(game->gate().holders(), Heard{"alert"});
    EXPECT_EQ(other->view()->y(), -40) << "a sheet taller than the screen rests on its bottom edge";
}

TEST_F(Sheets, TheTopmostOneDecidesWhetherTheScreenBehindShows)
{
    callout->slideUp(sheet, true);
    callout->slideUp(other);
    callout->addChildViewController(make<Popup>(50));
    frame(1s);
    callout->slideOff(other);
    EXPECT_FALSE(behind->visible());
    frame(1s);
    callout->slideOffAll();
    EXPECT_TRUE(behind->visible());
    frame(1s);
    EXPECT_EQ(callout->childViewControllers().size(), 1u) << "what is no sheet stays";
}

TEST_F(Sheets, OneThatEndsItselfLeavesNothingBehind)
{
    callout->slideUp(sheet, true);
    frame(0.3s);
    sheet->removeFromParentViewController();
    sheet->destroy();
    frame(1s);
    EXPECT_EQ(callout->view()->childCount(), 0u);
    EXPECT_TRUE(game->gate().open());
    EXPECT_TRUE(behind->visible());
}
}

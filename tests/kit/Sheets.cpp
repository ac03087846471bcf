#include "KitTest.h"

#include "kit/UICalloutViewController.h"

namespace {
struct Popup : UIViewController {
    explicit Popup(double height) : height(height) {}
    void loadView() override { view(make<UIView>()->initWithFrame({640, height})); }
    void viewDidLoad() override { loaded(); }
    void viewWillAppear(bool) override { coming(); }
    void viewWillDisappear(bool) override { going(); }
    double height;
    std::function<void()> loaded = [] {}, coming = [] {}, going = [] {};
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

TEST_F(Sheets, MayEndInAnyOfTheirHooks)
{
    const auto ends = [](UIViewController& sheet) {
        sheet.removeFromParentViewController();
        sheet.destroy();
    };
    const auto slidesOff = [this](UIViewController& sheet) { callout->slideOff(&sheet, callout, hear("off")); };
    for (const auto hook : {&Popup::coming, &Popup::loaded, &Popup::going})
        for (const std::function<void(UIViewController&)>& close : {std::function(ends), std::function(slidesOff)}) {
            const auto popup = make<Popup>(300);
            (*popup).*hook = [&] { close(*popup); };
            callout->slideUp(popup);
            frame(1s);
            callout->slideOff(popup, callout, hear("off"));
            frame(1s);
            frame(1s);
            EXPECT_TRUE(popup->ended());
            EXPECT_EQ(callout->view()->childCount(), 0u);
            EXPECT_TRUE(game->gate().open());
            popup->going = popup->coming = popup->loaded = [] {};
        }
    EXPECT_EQ(heard.size(), 4u) << "once for each that slid off";
}

TEST_F(Sheets, ArriveAlsoWhenTheirWayIsStopped)
{
    callout->slideUp(sheet);
    frame(0.4s);
    stopTweens(sheet->view());
    frames(2);
    EXPECT_EQ(sheet->view()->y(), 660);
    EXPECT_TRUE(game->gate().open());
    callout->slideOff(sheet, callout, hear("off"));
    stopTweens(sheet->view());
    frames(2);
    EXPECT_TRUE(sheet->ended());
    EXPECT_EQ(heard, Heard{"off"});
    EXPECT_TRUE(game->gate().open());
}
}

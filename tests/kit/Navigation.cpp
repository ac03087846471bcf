#include "KitTest.h"

#include "kit/UINavigationController.h"

#include <gmock/gmock.h>

#include <stdexcept>

using testing::ElementsAre;
using testing::Eq;
using testing::IsEmpty;

namespace {
struct Page : UIViewController {
    Page(std::string name, std::vector<std::string>& heard, UITransitionFlow flow = UITransitionFlow::CROSS) :
        name(std::move(name)), heard(heard), flow(flow)
    {
    }
    ~Page() override { heard.push_back(name + " freed"); }

    void loadView() override
    {
        heard.push_back(name + " loads");
        view(make<UIView>()->initWithFrame({640, 960}));
    }
    void viewDidLoad() override { loaded(); }
    void viewWillAppear(bool) override
    {
        heard.push_back(name + " comes");
        coming();
    }
    void viewDidAppear(bool) override { heard.push_back(name + " is here"); }
    void viewWillDisappear(bool) override { heard.push_back(name + " goes"); }
    void viewDidDisappear(bool) override { heard.push_back(name + " is gone"); }
    UITransitionFlow transitionFlow() const override { return flow; }

    std::string name;
    std::vector<std::string>& heard;
    UITransitionFlow flow;
    std::function<void()> loaded = [] {}, coming = [] {};
};

struct Navigation : KitTest {
    Navigation() { game->addChild(navigation->view()); }
    ~Navigation() override { navigation->destroy(); }

    Ref<Page> page(const std::string& name, UITransitionFlow flow = UITransitionFlow::CROSS)
    {
        return make<Page>(name, heard, flow);
    }
    /// What was heard since the last time.
    Heard news() { return std::exchange(heard, {}); }

    Ref<UINavigationController> navigation = make<UINavigationController>();
};

TEST_F(Navigation, SlidesPagesInAndOut)
{
    const auto home = page("home"), card = page("card");
    navigation->initWithRootViewController(home);
    EXPECT_THAT(news(), ElementsAre("home comes", "home loads", "home is here"));
    EXPECT_TRUE(game->gate().open());

    navigation->pushViewControllerAnimated(card);
    EXPECT_THAT(news(), ElementsAre("home goes", "card comes", "card loads"));
    EXPECT_EQ(card->view()->x(), 640);
    EXPECT_FALSE(game->gate().open());
    EXPECT_FALSE(native->gate().open());
    navigation->pushViewControllerAnimated(page("impatient"));
    frame(1.09s);
    EXPECT_THAT(news(), ElementsAre("impatient freed"));
    frame(0.02s);
    EXPECT_THAT(news(), ElementsAre("home is gone", "card is here"));
    EXPECT_EQ(card->view()->x(), 0);
    EXPECT_EQ(home->view()->parent(), nullptr);
    EXPECT_TRUE(game->gate().open() && native->gate().open());

    navigation->popViewControllerAnimated();
    EXPECT_EQ(home->view()->x(), -640);
    frame(1.2s);
    EXPECT_THAT(news(), ElementsAre("card goes", "home comes", "card is gone", "home is here"))
        << "a page that was covered is not loaded again";
    EXPECT_TRUE(card->ended());
    EXPECT_EQ(card->view(), nullptr);
}

TEST_F(Navigation, APageThatFillsUpWhileItSlidesStaysOnItsWay)
{
    navigation->initWithRootViewController(page("home"));
    const auto list = page("list");
    list->view()->autoresizingMask = UIViewAutoresizing::FLEXIBLE_SIZE;
    navigation->pushViewControllerAnimated(list);
    frame(0.5s);
    const double way = list->view()->x();
    EXPECT_GT(way, 0);
    list->view()->setNeedsLayout();
    frame(0s);
    EXPECT_EQ(list->view()->x(), way);
}

TEST_F(Navigation, TheIncomingPageChoosesTheOrder)
{
    navigation->initWithRootViewController(page("a"));
    navigation->pushViewControllerAnimated(page("b", UITransitionFlow::AFTER));
    frame(1.2s);
    news();
    frame(1.2s);
    EXPECT_THAT(news(), ElementsAre("a is gone", "b is here"));

    navigation->pushViewControllerAnimated(page("c", UITransitionFlow::BEFORE));
    frame(1.0s);
    EXPECT_THAT(news(), ElementsAre("c comes", "c loads"));
    frame(0.2s);
    EXPECT_THAT(news(), ElementsAre("b goes"));
    EXPECT_TRUE(navigation->isBetweenTransition());
    frame(1.2s);
    EXPECT_THAT(news(), ElementsAre("b is gone", "c is here"));
}

TEST_F(Navigation, PoppingToTheRootDestroysAllThatLayAboveIt)
{
    for (const char* name : {"a", "b", "c", "d"}) navigation->pushViewControllerAnimated(page(name), false);
    news();
    navigation->popToRootViewControllerAnimated();
    frame(1.2s);
    EXPECT_EQ(std::count_if(heard.begin(), heard.end(), [](auto& line) { return line.ends_with("freed"); }), 3);
    heard.resize(6);
    EXPECT_THAT(news(), ElementsAre("d goes", "a comes", "d is gone", "c is gone", "b is gone", "a is here"));
}

TEST_F(Navigation, ASwapAskedForDuringAnotherWaitsAndTheLastOneWins)
{
    navigation->initWithRootViewController(page("login"));
    news();
    navigation->swapRootViewControllerAnimated(page("menu", UITransitionFlow::AFTER));
    const auto battle = page("battle"), again = page("login again");
    navigation->swapRootViewControllerAnimated(battle);
    navigation->swapRootViewControllerAnimated(again);
    EXPECT_EQ(navigation->waitingRootViewController(), again);
    EXPECT_TRUE(battle->ended());
    frame(1.2s);
    frame(1.2s);
    EXPECT_THAT(news(), ElementsAre("login goes", "menu comes", "menu loads", "login is gone", "menu is here",
                                    "menu goes", "login again comes", "login again loads", "login freed"));
    frame(1.2s);
    EXPECT_EQ(navigation->currentViewController(), again);
    EXPECT_TRUE(game->gate().open());
}

TEST_F(Navigation, AReplacedPageLivesUntilItsOwnerEndsIt)
{
    const auto old = page("old"), next = page("new");
    navigation->initWithRootViewController(old);
    news();
    navigation->changeViewController(next);
    EXPECT_THAT(news(), ElementsAre("old goes", "old is gone", "new comes", "new loads", "new is here"));
    EXPECT_FALSE(old->ended());
    old->destroy();
    navigation->popViewControllerAnimated();
    EXPECT_THAT(news(), IsEmpty());
}

TEST_F(Navigation, ASwapThatWaitsComesAfterAReplacedPage)
{
    const auto old = page("old"), fresh = page("fresh"), next = page("next");
    navigation->initWithRootViewController(page("home"));
    navigation->pushViewControllerAnimated(old);
    navigation->swapRootViewControllerAnimated(next);
    navigation->changeViewController(fresh);
    old->destroy();
    frame(1.2s);
    EXPECT_EQ(navigation->currentViewController(), next);
    EXPECT_TRUE(fresh->ended());
}

TEST_F(Navigation, APageThatEndsItselfOnItsWayLeavesTheInputFree)
{
    const auto home = page("home"), broken = page("broken");
    navigation->initWithRootViewController(home);
    navigation->pushViewControllerAnimated(broken);
    frame(0.5s);
    broken->removeFromParentViewController();
    broken->destroy();
    broken->destroy();
    frame(0.7s);
    EXPECT_TRUE(game->gate().open());
    navigation->popViewControllerAnimated();
    frame(1.2s);
    EXPECT_EQ(navigation->currentViewController(), home);
    EXPECT_EQ(home->view()->x(), 0);
    EXPECT_NE(home->view()->parent(), nullptr);
}

TEST_F(Navigation, HooksOfAPageThatIsShownAtOnceChangeNothingYet)
{
    const auto home = page("home"), card = page("card"), news = page("news");
    navigation->initWithRootViewController(home);
    card->coming = [&] {
        navigation->pushViewControllerAnimated(page("eager"), false);
        navigation->popViewControllerAnimated(false);
        navigation->swapRootViewControllerAnimated(news, false);
    };
    navigation->pushViewControllerAnimated(card, false);
    EXPECT_EQ(navigation->currentViewController(), news) << "a swap waits, and comes";
    EXPECT_TRUE(home->ended() && card->ended());
    EXPECT_EQ(heard.back(), "news is here");
}

TEST_F(Navigation, APageThatEndsItselfInAHookLeavesTheOldOne)
{
    const auto home = page("home");
    navigation->initWithRootViewController(home);
    for (const auto flow : {UITransitionFlow::CROSS, UITransitionFlow::AFTER, UITransitionFlow::BEFORE})
        for (const bool animated : {false, true})
            for (const bool loads : {false, true}) {
                const auto broken = page("broken", flow);
                (loads ? broken->loaded : broken->coming) = [&] {
                    broken->removeFromParentViewController();
                    broken->destroy();
                };
                navigation->pushViewControllerAnimated(broken, animated);
                frame(1.2s);
                frame(0s);
                EXPECT_EQ(navigation->currentViewController(), home);
                EXPECT_EQ(home->view()->parent(), navigation->view());
                EXPECT_EQ(home->view()->x(), 0);
                EXPECT_TRUE(game->gate().open());
            }
}

TEST_F(Navigation, APopPassesOverAPageThatEndsItself)
{
    const auto home = page("home"), list = page("list"), card = page("card");
    for (const auto& next : {home, list, card}) {
        navigation->pushViewControllerAnimated(next);
        frame(1.2s);
    }
    list->coming = [&] { list->destroy(); };
    navigation->popViewControllerAnimated(false);
    EXPECT_EQ(navigation->currentViewController(), home);
    EXPECT_EQ(home->view()->x(), 0) << "though it had slid away";
    EXPECT_TRUE(card->ended());
}

TEST_F(Navigation, APageWhoseWayIsStoppedArrivesAllTheSame)
{
    const auto home = page("home"), card = page("card");
    navigation->initWithRootViewController(home);
    navigation->pushViewControllerAnimated(card);
    frame(0.5s);
    stopTweens(home->view());
    stopTweens(card->view());
    EXPECT_TRUE(navigation->isBetweenTransition());
    frames(2);
    EXPECT_EQ(card->view()->x(), 0);
    EXPECT_EQ(heard.back(), "card is here");
    EXPECT_TRUE(game->gate().open());
}

TEST_F(Navigation, ATransitionCanBeCutShort)
{
    navigation->initWithRootViewController(page("a"));
    for (const auto flow : {UITransitionFlow::CROSS, UITransitionFlow::AFTER, UITransitionFlow::BEFORE}) {
        const auto next = page("next", flow);
        navigation->pushViewControllerAnimated(next);
        navigation->forceTransitionComplete();
        EXPECT_FALSE(navigation->isBetweenTransition());
        EXPECT_EQ(next->view()->x(), 0);
        EXPECT_EQ(heard.back(), "next is here");
    }
}

TEST_F(Navigation, AControllerEndsItsChildrenFirstAndOnlyWhenItIsOnItsOwn)
{
    const auto parent = page("parent"), first = page("first"), second = page("second");
    parent->addChildViewController(first);
    parent->addChildViewController(second);
    EXPECT_THROW(first->destroy(), std::invalid_argument);
    EXPECT_FALSE(first->ended());

    const auto other = page("other");
    other->addChildViewController(first);
    EXPECT_THAT(parent->childViewControllers(), ElementsAre(Eq(second)));
    EXPECT_EQ(first->view()->parent(), other->view());
    other->destroy();
    EXPECT_TRUE(first->ended());
    EXPECT_EQ(other->view(), nullptr) << "it never loads again";
}
TEST_F(Navigation, AControllerMayLeaveItsParentAndEndItself)
{
    struct Leaving : Page {
        using Page::Page;
        void destroy() override
        {
            if (!ended()) heard.push_back("tidies up");
            Page::destroy();
        }
    };
    const auto parent = page("parent");
    parent->addChildViewController(make<Leaving>("leaving", heard)); // nobody else holds it
    UIViewController* const leaving = parent->childViewControllers().front();
    news();
    leaving->removeFromParentViewController();
    leaving->destroy();
    frame();
    EXPECT_THAT(news(), ElementsAre("tidies up", "leaving freed"));
}
}

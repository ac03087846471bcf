#include "menu/Menu.h"
#include "menu/MenuTest.h"
#include "menu/hub/MainSettingViewController.h"
#include "menu/pages/MenuPages.h"
#include "menu/pages/PageMeasures.h"
#include "menu/pages/PageModel.h"
#include "menu/pages/SettingPageViewController.h"
#include "menu/quests/BlankViewController.h"
#include "model/GameInitialData.h"
#include "model/GameMetaData.h"

namespace {
/// One class for each page of the tests.
template <char Name>
struct TestPage : SettingPageViewController {
    void loadView() override { view(make<UIView>()->initWithFrame(PageMeasures::PAGE_RECT_WITHNAV)); }
    void transitionIn(Completion completed, bool viewDidJustAdded) override
    {
        showNavigationBar({Name}, true, {this, [this] { popView(); }});
        SettingPageViewController::transitionIn(std::move(completed), viewDidJustAdded);
    }
};
using Menu = TestPage<'M'>;
using Shop = TestPage<'S'>;
using Quest = TestPage<'Q'>;
using EndOfBattle = TestPage<'E'>;

struct PageSwitch : MenuTest {
    PageSwitch()
    {
        addMenu();
        standIn<Menu>(PageModel::PAGE_MENU);
        standIn<Shop>(PageModel::PAGE_SHOP);
        standIn<Quest>(PageModel::PAGE_QUEST);
        standIn<Quest>(PageModel::PAGE_GOD_LEGACY);
        standIn<EndOfBattle>(PageModel::PAGE_END_BATTLE);
        player->cost(20);
    }

    /// Takes the place of one of the game's pages, under that one's rule.
    template <class Page>
    static void standIn(std::string_view pageID)
    {
        MenuPages::add<Page>(pageID, MenuPages::find(pageID)->rule);
    }

    void open(std::string firstPage = {})
    {
        menu = make<MainSettingViewController>(std::move(firstPage));
        show(menu);
    }
    void go(std::string_view page) { PageModel::getInstance().changePage(page); }

    MainNavigationController& pages() { return static_cast<MainNavigationController&>(*menu->navigationController()); }
    template <class Page>
    bool isOn()
    {
        return dynamic_cast<Page*>(pages().currentViewController());
    }

    /// The title bars on the screen.
    static int titleBars(const Container& in)
    {
        int count = 0;
        for (const auto& child : in.children()) {
            if (dynamic_cast<NavigationBar*>(child.get())) ++count;
            if (const auto* container = dynamic_cast<Container*>(child.get())) count += titleBars(*container);
        }
        return count;
    }

    void own(int cards, int cost)
    {
        const CardData* kind = nullptr;
        for (const auto& data : GameMetaData::cardDataByID())
            if (data.cost() == cost) kind = &data;
        ASSERT_TRUE(kind);
        for (int i = 0; i < cards; ++i) {
            const auto card = make<UserCard>();
            card->userCardID = i + 1;
            card->cardDataID(kind->cardDataID);
            player->addCard(card, i < 5 ? i : -1);
        }
    }

    Ref<MainSettingViewController> menu;
};

TEST_F(PageSwitch, BeginsWithTheWorldMapOrThePageAskedFor)
{
    open();
    EXPECT_TRUE(isOn<BlankViewController>());
    menu->removeFromParentViewController();
    menu->destroy();
    open("pageendbattle");
    EXPECT_TRUE(isOn<EndOfBattle>());
}

TEST_F(PageSwitch, LosesMostRequestsWhileTheStoneBarMoves)
{
    struct Case {
        std::string_view page;
        bool getsThrough;
    };
    for (const Case& each : {Case{PageModel::PAGE_MENU, false},
                             {PageModel::PAGE_SHOP, false},
                             {PageModel::PAGE_QUEST, true},
                             {PageModel::PAGE_GOD_LEGACY, true},
                             {PageModel::PAGE_END_BATTLE, true}})
    {
        open();
        stepFrames(500ms); // the bar is on its way up
        go(each.page);
        stepFrames(2s);
        EXPECT_EQ(!isOn<BlankViewController>(), each.getsThrough) << each.page;
        menu->removeFromParentViewController();
        menu->destroy();
    }
}

TEST_F(PageSwitch, KeepsThePageThatIsOpen)
{
    open();
    stepFrames(1s);
    go(PageModel::PAGE_QUEST);
    stepFrames(2s);
    const Ref<UIViewController> quest = pages().currentViewController();
    go(PageModel::PAGE_QUEST);
    stepFrames(2s);
    EXPECT_EQ(pages().currentViewController(), quest);
}

TEST_F(PageSwitch, AsksForATroopAndABagWithinTheirLimits)
{
    open();
    stepFrames(1s);
    own(5, 4);
    player->cost(19);
    player->bagslot(4);
    go(PageModel::PAGE_QUEST);
    EXPECT_TRUE(isOn<BlankViewController>()) << "the troop costs one too many";
    EXPECT_EQ(popups(), 1u) << "one reason at a time";

    player->cost(20);
    go(PageModel::PAGE_QUEST);
    EXPECT_TRUE(isOn<BlankViewController>()) << "the bag holds one too many";
    EXPECT_EQ(popups(), 2u);

    player->bagslot(5);
    go(PageModel::PAGE_QUEST);
    stepFrames(2s);
    EXPECT_TRUE(isOn<Quest>());
}

TEST_F(PageSwitch, TellsBeginnersAfterADefeatOfTheirStrongerCards)
{
    struct Case {
        bool wasLost;
        int level, troopLevel, cost;
        bool advises;
    };
    for (const Case& each : {Case{true, 3, 1, 15, true},
                             {false, 3, 1, 15, false},
                             {true, 30, 1, 15, false},
                             {true, 3, 9, 15, false},
                             {true, 3, 1, 14, false}})
    {
        SCOPED_TRACE(testing::Message() << each.level << ' ' << each.troopLevel << ' ' << each.cost);
        while (!player->cards().empty()) player->removeCard(player->cards().front()->userCardID);
        own(6, 3);
        for (const auto& card : player->troop()) card->level = each.troopLevel;
        player->cards().back()->level = 5;
        player->cost(each.cost);
        player->level(each.level);
        GameInitialData::wasLost = each.wasLost;
        const auto before = popups();
        open();
        EXPECT_EQ(popups() - before, each.advises ? 1u : 0u);
        menu->removeFromParentViewController();
        menu->destroy();
    }
}

TEST_F(PageSwitch, StaysWhereItIsWhenThereIsNoSuchPage)
{
    open();
    stepFrames(1s);
    go("page of another version");
    EXPECT_EQ(popups(), 0u);
    EXPECT_TRUE(isOn<BlankViewController>());
}

TEST_F(PageSwitch, HandsTheTitleBarFromPageToPage)
{
    open();
    stepFrames(1s);
    go(PageModel::PAGE_MENU);
    stepFrames(2s);
    EXPECT_TRUE(shows("M"));

    pages().pushViewControllerAnimated(make<Shop>());
    EXPECT_FALSE(shows("M")) << "the old title goes at once";
    stepFrames(2s);
    EXPECT_EQ(titleBars(*game), 1);
    EXPECT_EQ(pages().navigationTitleBar()->x(), 0);
    EXPECT_TRUE(shows("S"));

    pages().popViewControllerAnimated();
    stepFrames(2s);
    EXPECT_EQ(titleBars(*game), 1);
    EXPECT_TRUE(shows("M"));

    go(PageModel::PAGE_WORLD);
    EXPECT_EQ(titleBars(*game), 0);
}

TEST_F(PageSwitch, ForgetsTheMenuThatHasEnded)
{
    open();
    menu->removeFromParentViewController();
    menu->destroy();
    go(PageModel::PAGE_MENU);
    player->coin(5);
    stepFrames(20s);
    EXPECT_EQ(popups(), 0u);
}
}

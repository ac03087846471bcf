#include "menu/MenuTest.h"
#include "menu/cards/InventoryPageViewControll.h"
#include "menu/cards/ManageTroopViewController.h"
#include "menu/cards/SellCardViewController.h"
#include "menu/hub/MainSettingViewController.h"
#include "presentation/Bigasset.h"

using testing::ElementsAre;

namespace {
/// Pages over cards that the player owns.
struct Inventory : MenuTest {
    Inventory()
    {
        show(menu);
        stepFrames(1s);
    }

    Ref<UserCard> own(int kind, int level = 1, int slot = -1)
    {
        const auto card = make<UserCard>();
        card->userCardID = int(player->cards().size()) + 1;
        card->cardDataID(kind);
        card->level = level;
        player->addCard(card, slot);
        return card;
    }
    void open(Ref<UIViewController> page)
    {
        menu->navigationController()->pushViewControllerAnimated(page);
        stepFrames(2s);
        frame();
    }

    /// The names of the cards on the page, in their order.
    std::vector<std::string> cards() const
    {
        std::vector<std::string> names;
        each(*game, [&](const Node& node) {
            if (node.name().starts_with("card") && node.name() != "cards") names.push_back(node.name().substr(4));
        });
        return names;
    }
    void press(std::string_view name, Seconds time = 0s)
    {
        const Rect area = named(*game, name)->bounds(nullptr);
        const double x = area.x + area.width / 2, y = area.y + area.height / 2;
        touch(Touch::began, x, y);
        stepFrames(time);
        touch(Touch::ended, x, y);
        stepFrames(1s);
        frame();
    }
    void sortBy(const char* key)
    {
        press("sort");
        press(key);
    }

    Ref<MainSettingViewController> menu = make<MainSettingViewController>();
};

TEST_F(Inventory, ShowsTheTroopFirstWhateverTheOrder)
{
    own(5);
    own(13, 3);
    own(20, 1, 0);
    own(7, 9);
    own(30, 1, 3);
    open(make<InventoryPageViewControll>());
    EXPECT_THAT(cards(), ElementsAre("20", "30", "5", "13", "7"));
    EXPECT_EQ(pictures({Bigasset::icon_leader, Bigasset::icon_troop1}), 2u) << "marks count the filled slots";

    struct Case {
        const char* key;
        std::vector<std::string> order;
    };
    for (const auto& [key, order] : {Case{"sorttime", {"20", "30", "7", "13", "5"}},
                                     {"sortlevel", {"20", "30", "7", "13", "5"}},
                                     {"sortrare", {"20", "30", "13", "5", "7"}}})
    {
        sortBy(key);
        EXPECT_EQ(cards(), order) << key;
    }
}

TEST_F(Inventory, ShowsTheRoomThatIsLeft)
{
    struct Case {
        int slots;
        std::size_t free, more;
    };
    own(1);
    own(2);
    for (const auto& [slots, free, more] : {Case{5, 3, 1}, {1, 0, 1}, {295, 293, 1}, {296, 294, 0}}) {
        player->bagslot(slots);
        open(make<InventoryPageViewControll>());
        EXPECT_EQ(pictures({Bigasset::icon_normol_bg}), free) << slots;
        EXPECT_EQ(pictures({Bigasset::icon_plus_bg}), more) << slots;
        menu->navigationController()->popViewControllerAnimated(false);
    }
}

TEST_F(Inventory, ChoosesTenCardsToSellUntilTheOrderChanges)
{
    for (int kind = 1; kind <= 11; ++kind) own(kind);
    open(make<SellCardViewController>());
    for (int kind = 1; kind <= 11; ++kind) press(str("card", kind));
    EXPECT_TRUE(shows("10/10"));
    EXPECT_TRUE(shows("+1,000"));
    press("card3");
    EXPECT_TRUE(shows("9/10"));

    press("card11", 0.4s);
    EXPECT_EQ(popups(), 1u) << "holding a card shows its detail";
    EXPECT_TRUE(shows("9/10"));
    stepFrames(1s);
    press("close");

    sortBy("sortvalue");
    EXPECT_TRUE(shows("0/10"));
    EXPECT_TRUE(shows("+0"));
}

TEST_F(Inventory, ShowsTheFirstCardsOfANewOrder)
{
    for (int kind = 1; kind <= 60; ++kind) own(kind);
    open(make<SellCardViewController>());
    touch(Touch::began, 320, 700);
    touch(Touch::moved, 320, 300);
    touch(Touch::ended, 320, 300);
    stepFrames(2s);
    sortBy("sorttime");
    press("card60");
    EXPECT_TRUE(shows("1/10"));

    // While the keys are on their way out, the button doesn't call them back.
    press("sort");
    const Rect button = named(*game, "sort")->bounds(nullptr);
    for (int taps = 0; taps < 2; ++taps) tap(button.x + button.width / 2, button.y + button.height / 2);
    stepFrames(1s);
    press("card59");
    EXPECT_TRUE(shows("2/10"));
}

TEST_F(Inventory, OpensForAPlayerWithoutCards)
{
    open(make<InventoryPageViewControll>());
    open(make<SellCardViewController>());
    open(make<ManageTroopViewController>());
    EXPECT_TRUE(shows("Cost: 0/0"));
}
}

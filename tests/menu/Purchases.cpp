#include "api/AnsweringServer.h"
#include "menu/MenuTest.h"
#include "menu/pages/PageModel.h"
#include "menu/popups/PopupBuyBottleViewController.h"
#include "menu/popups/PopupCardMaxViewController.h"
#include "menu/popups/PopupExpandBagSlotsViewController.h"
#include "menu/popups/PopupInviteFriendViewController.h"
#include "menu/popups/PopupRestoreEnergyViewController.h"
#include "model/GameInitialData.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {
/// Popups that ask the server for something. Each word reads like its code.
struct Purchases : MenuTest {
    Purchases()
    {
#define WORD_CODE(field, code) WordDataManager::WordCode.field = code;
#include "WordCodes.inc"
#undef WORD_CODE
        ArdentideSetting::baseURL = server.address;
        player->gems(1);
        PageModel::setPageModel(make<PageModel>());
        PageModel::getInstance().addChangePageCallback(
            listener, [this](std::string_view pageID, bool, const Value&) { heard.emplace_back(pageID); });
    }
    ~Purchases() override
    {
        WordDataManager::WordCode = {};
    }

    void open(Ref<UIViewController> popup)
    {
        presenter->slideUp(popup);
        stepFrames(0.8s);
    }
    void press(const std::string& button)
    {
        tapText(*game, button);
        stepFrames(0.8s);
    }
    std::string bought()
    {
        return server.requests().empty() ? "" : server.requests().back()["type"];
    }

    static constexpr auto served =
        "<r success='true'><update_player><gem>0</gem><bag_slot>35</bag_slot></update_player></r>";
    static constexpr auto refused = "<r success='false' code='3'><description>No.</description></r>";

    AnsweringServer server;
};

TEST_F(Purchases, AreRefusedWithoutAskingTheServer)
{
    using Popup = std::function<Ref<UIViewController>()>;
    const Popup bottle = [this] { return make<PopupBuyBottleViewController>("life", hearing("bought")); };
    const Popup slots = [this] { return PopupExpandBagSlotsViewController::offer(hearing("bought")); };
    const Popup fullBag = [this] { return make<PopupCardMaxViewController>("", "", hearing("go on")); };
    const struct {
        const char* name;
        const Popup& popup;
        std::string button;
        int gems, bagslot;
        std::string answer;
        Heard heard;
    } cases[]{
        {"bottle", bottle, "buy", 0, 30, "notenounggem", {}},
        {"slots", slots, "buy", 0, 299, "notenounggem", {}},
        {"slots at the cap, without a gem", slots, "", 0, 300, "yourbagslotlimit", {}},
        {"full bag at the cap", fullBag, "ok", 1, 300, "yourbagslotlimit", {"go on"}},
        {"full bag at the cap, without a gem", fullBag, "ok", 0, 300, "notenounggem", {"go on"}},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(each.name);
        player->gems(each.gems);
        player->bagslot(each.bagslot);
        heard.clear();
        open(each.popup());
        if (!each.button.empty()) press(each.button);
        EXPECT_EQ(popups(), 1u);
        EXPECT_TRUE(shows(each.answer));
        EXPECT_EQ(heard, each.heard);
        press("ok");
    }
    EXPECT_THAT(server.requests(), IsEmpty());
}

TEST_F(Purchases, ABottleThatIsRefusedCanBeTriedAgain)
{
    open(make<PopupBuyBottleViewController>("energy", hearing("bought")));
    server.reply(refused);
    press("buy");
    EXPECT_TRUE(settle([&] { return bought() == "energy_bottle"; })) << bought();
    stepFrames(1s);
    EXPECT_TRUE(shows("buy"));
    EXPECT_THAT(heard, IsEmpty());

    server.reply(served);
    press("buy");
    EXPECT_TRUE(settle([&] { return shows("yougot 1 energybottle!"); }));
    EXPECT_THAT(heard, ElementsAre("bought"));
    EXPECT_EQ(player->gems(), 0);
    stepFrames(1s);
    EXPECT_EQ(popups(), 1u) << "only the message is left";
}

TEST_F(Purchases, SlotsThatComeAfterTheirPageHasGoneAreTold)
{
    const auto page = make<Object>();
    open(make<PopupExpandBagSlotsViewController>(Callback<>(page, hear("page"))));
    server.reply(served);
    {
        const auto late = server.hold();
        tapText(*game, "buy");
        for (int i = 0; i < 60; ++i) frame();
        EXPECT_EQ(popups(), 0u) << "it doesn't wait";
        page->destroy();
    }
    EXPECT_TRUE(settle([&] { return shows("yourbagslotincrease!"); }));
    EXPECT_EQ(player->bagslot(), 35);
    EXPECT_THAT(heard, IsEmpty());
}

TEST_F(Purchases, AFullBagGoesOnOnceTheNewSlotsWereRead)
{
    player->bagslot(299);
    open(make<PopupCardMaxViewController>("full", "more?", hearing("go on")));
    server.reply(served);
    press("ok");
    ASSERT_TRUE(settle([&] { return shows("yourbagslotincrease!!"); }));
    stepFrames(1s);
    EXPECT_EQ(popups(), 2u);
    EXPECT_THAT(heard, IsEmpty());
    press("ok");
    EXPECT_THAT(heard, ElementsAre("go on"));
    EXPECT_EQ(popups(), 0u);

    open(make<PopupCardMaxViewController>("full", "more?"));
    press("inventory");
    EXPECT_THAT(heard, ElementsAre("go on", "pageinventory"));
}

TEST_F(Purchases, EnergyNeedsABottleFirstAndRoomSecond)
{
    player->tuneEnergy(20, 20, 0);
    open(make<PopupRestoreEnergyViewController>());
    press("ok");
    ASSERT_TRUE(shows("notenoughenergybottlegotoshop"));
    tapText(*game, "ok");
    stepFrames(0.5s);
    EXPECT_THAT(heard, IsEmpty());
    stepFrames(0.2s);
    EXPECT_THAT(heard, ElementsAre("pageshop"));

    player->energyBottle(1);
    open(make<PopupRestoreEnergyViewController>());
    press("ok");
    EXPECT_TRUE(shows("yourenergyfull"));
    press("ok");
    EXPECT_THAT(server.requests(), IsEmpty());

    player->tuneEnergy(3, 20, 100);
    open(make<PopupRestoreEnergyViewController>());
    server.reply("<r success='true'><energy>20</energy><energytime>0</energytime><energybottle>0</energybottle></r>");
    press("ok");
    EXPECT_TRUE(settle([&] { return shows("yourenergyrestore"); }));
    EXPECT_EQ(player->energy(), 20);
    EXPECT_EQ(player->energyBottle(), 0);
}

TEST_F(Purchases, AnInvitationStaysUntilTheServerHasTakenIt)
{
    const FriendData stranger{.name = "Nok", .id = "501", .level = 12};
    GameInitialData::newFriendData = stranger;
    const auto invite = [&] {
        open(make<PopupInviteFriendViewController>("ask?", hearing("invited"), hearing("not now"), stranger));
    };
    invite();
    server.reply(refused);
    press("invitefriend");
    EXPECT_TRUE(settle([&] { return server.requests().size() == 1; }));
    stepFrames(1s);
    EXPECT_TRUE(shows("Nok"));
    EXPECT_TRUE(GameInitialData::newFriendData);

    server.reply("<r success='true'/>");
    tapText(*game, "invitefriend");
    EXPECT_TRUE(settle([&] { return !heard.empty(); }));
    EXPECT_EQ(server.requests().back()["friendid"], "501");
    EXPECT_FALSE(GameInitialData::newFriendData);
    EXPECT_EQ(popups(), 1u) << "it is told while the popup slides off";
    stepFrames(1s);

    GameInitialData::newFriendData = stranger;
    invite();
    tapText(*game, "cancel");
    EXPECT_THAT(heard, ElementsAre("invited", "not now"));
    EXPECT_FALSE(GameInitialData::newFriendData);
}
}

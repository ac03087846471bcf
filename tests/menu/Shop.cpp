#include "server/rules/Shop.h"
#include "api/PartnerPayments.h"
#include "menu/Menu.h"
#include "menu/MenuOnServer.h"
#include "menu/hub/MainSettingViewController.h"
#include "menu/pages/PageModel.h"
#include "menu/rewards/AnimationCall.h"
#include "menu/shop/KestroInappUtil.h"
#include "menu/shop/PurchaseQueue.h"
#include "menu/shop/ShopViewController.h"
#include "menu/shop/TestStore.h"
#include "model/ApplicationCommands.h"
#include "presentation/Cardasset.h"
#include "presentation/FakePage.h"

using testing::ElementsAre;

namespace {
/// The shop's page in the menu. Each word reads like its code.
struct ShopPage : MenuOnServer {
    ShopPage()
    {
        WordDataManager::core().language(WordDataManager::ENGLISH);
#define WORD_CODE(field, code) WordDataManager::WordCode.field = code;
#include "WordCodes.inc"
#undef WORD_CODE
        for (int number = 1; number <= 3; ++number) writePicture(str("summon/summon", number, ".png"), 430, 300);
        Bitmap thumbnails(8, 8);
        Cardasset::initWithBitmapData(thumbnails);
        WebView::browser() = {[] { return true; }, [](const Rect&) { return Ref<WebView>(page = make<FakePage>()); }};
        addMenu();
        player->gift = false;
        menu = make<MainSettingViewController>();
        show(menu);
        pass(1s);
        PageModel::getInstance().changePage(PageModel::PAGE_SHOP);
        EXPECT_TRUE(settle([this] { return named(*game, "draw0") && named(*game, "draw1") && named(*game, "draw2"); }));
        pass(2s);
    }
    ~ShopPage() override
    {
        menu->removeFromParentViewController();
        menu->destroy();
        WebView::browser() = {};
        page = nullptr;
        ArdentideSetting::isAndroid = false;
        WordDataManager::WordCode = {};
    }

    void pass(Seconds time)
    {
        for (; time > 0s; time -= 0.1s) {
            settleBackground(0.02s);
            frame(0.1s);
        }
    }
    void press(const std::string& name)
    {
        Node* const node = named(*game, name);
        ASSERT_TRUE(node) << name;
        const Rect area = node->bounds(nullptr);
        tap(area.x + area.width / 2, area.y + area.height / 2);
        pass(1.5s);
    }
    /// Pays for gems on the partner's page.
    void payPartner(int gems)
    {
        pass(1s);
        Transaction transaction(server.house().db);
        shop::pay(server.house().db, page->asked.substr(page->asked.find('=') + 1), gems);
        transaction.commit();
    }
    /// Slides the strip of summonings with a finger.
    void drag(double way, double down = 0)
    {
        touch(Touch::began, 320, 560);
        touch(Touch::moved, 320 + way, 560 + down);
        touch(Touch::ended, 320 + way, 560);
        pass(1s);
    }
    /// The kind of summoning in the middle.
    int shown()
    {
        return int(std::lround((105 - named(*game, "summon0")->bounds(nullptr).x) / 450));
    }

    static inline Ref<FakePage> page;
    Ref<MainSettingViewController> menu;
};

TEST_F(ShopPage, SlidesItsSummoningsByFarEnoughDrags)
{
    std::vector<int> seen;
    for (const double way : {-100, -101, -300, -300, 100, 101, 300, 300}) {
        drag(way);
        seen.push_back(shown());
    }
    EXPECT_THAT(seen, ElementsAre(0, 1, 2, 2, 2, 1, 0, 0));
    drag(-90, 301);
    EXPECT_EQ(shown(), 0) << "a finger that goes down lets go";
}

TEST_F(ShopPage, SummonsWithTheLastGemsAndTheLastRoom)
{
    const auto cards = player->cards().size();
    become(49, int(cards) + 1);
    press("draw0");
    press("ok");
    EXPECT_TRUE(shows("notenoughgemgotogemshop"));
    press("cancel");
    become(50, int(cards) + 1);
    press("draw0");
    press("ok");
    EXPECT_TRUE(settle([&] { return player->cards().size() == cards + 11; })) << "eleven may overfill the bag";
    EXPECT_EQ(stored().gems, 0);
}

TEST_F(ShopPage, SummonsNothingIntoAFullBag)
{
    const auto cards = player->cards().size();
    become(50, int(cards));
    drag(-300);
    drag(-300);
    press("draw2");
    EXPECT_TRUE(shows("yourbagarefull. usegemtoexpandslotorgoinventory"));
    EXPECT_EQ(stored().freeDrawDay, 0);
}

TEST_F(ShopPage, StaysAtTheGemsWhenAnEarlierPurchaseWasNeverMade)
{
    PurchaseQueue(player->id()).asked(true); // the game ended before the store had an answer
    press("goods0");
    EXPECT_TRUE(settle([this] { return !PurchaseQueue(player->id()).asked(); }));
    pass(1.5s);
    EXPECT_EQ(popups(), 1u);
    press("pack2");
    EXPECT_TRUE(shows("Confirm Purchase 5 Gems"));
}

TEST_F(ShopPage, SaysWhatHasComeFromAnEarlierPurchase)
{
    settings::set("teststore", "lose"); // charged, and the game has ended before it heard of it
    StoreBilling::installed() = make<TestStore>([](const std::string&, Callback<> yes, Callback<>) { yes.finish(); });
    KestroInappUtil::getInstance()->buy("buy_10_gem");
    settle([] { return false; });
    make<LogoutCommand>(listener)->exec();
    settings::set("teststore", "");
    press("goods0");
    EXPECT_TRUE(settle([this] { return shows("yougot 10 gems."); }));
    EXPECT_EQ(bought(), 10);
}

TEST_F(ShopPage, CelebratesOverTheGemsThatAreOnSale)
{
    ArdentideSetting::SERVER_ZONE = "qex";
    ArdentideSetting::isAndroid = true;
    press("goods0");
    settle([] { return false; }); // nothing was paid earlier
    press("pack2");
    press("ok");
    ASSERT_TRUE(settle([] { return page != nullptr; }));
    payPartner(5);
    tapText(*game, "Close");
    EXPECT_TRUE(settle([this] { return player->gems() > start; }));
    pass(1s);
    EXPECT_TRUE(game->hit({320, 480})->isInside(AnimationCall::getInstance()));
    pass(3s);
    press("pack2");
    EXPECT_TRUE(shows("Confirm Purchase 5 Gems")) << "another pack can be bought";
    page = nullptr;
    press("ok");
    ASSERT_TRUE(settle([] { return page != nullptr; }));
    pass(1s);
    tapText(*game, "Close"); // and nothing was paid
    settle([] { return false; });
    pass(2s);
    press("pack2");
    EXPECT_TRUE(shows("Confirm Purchase 5 Gems")) << "also after a change of mind";
}

TEST_F(ShopPage, SellsAgainAfterAPurchaseThatFailed)
{
    StoreBilling::installed() = make<TestStore>([](const std::string&, Callback<> yes, Callback<>) { yes.finish(); });
    const auto choose = [this] {
        press("goods0");
        press("pack2");
    };
    settings::set("teststore", "refuse");
    choose();
    press("ok");
    settle([] { return false; });
    settings::set("teststore", "");
    tapText(*native, "OK");
    pass(2s);
    choose();
    EXPECT_TRUE(shows("Confirm Purchase 5 Gems"));
}

TEST_F(ShopPage, GivesWhatWasPaidToAPartnerBeforeTheGameEnded)
{
    ArdentideSetting::SERVER_ZONE = "qex";
    ArdentideSetting::isAndroid = true;
    make<PayQEXBuyAPI>("5")->load();
    settle([] { return false; });
    page = make<FakePage>();
    page->asked = ArdentideSetting::PaymentQexURL;
    payPartner(5);
    press("goods0");
    settle([] { return false; });
    pass(1s);
    press("ok");
    pass(4s);
    EXPECT_EQ(bought(), 5);
    EXPECT_EQ(popups(), 0u);
}

TEST_F(ShopPage, GivesWhatWasPaidToAPartner)
{
    ArdentideSetting::SERVER_ZONE = "asia";
    ArdentideSetting::isAndroid = true;
    const auto choosePartner = [this] {
        press("goods0");
        tapText(*game, "Tenlio");
        pass(1.5s);
    };
    choosePartner();
    ASSERT_TRUE(settle([] { return page != nullptr; }));
    EXPECT_TRUE(page->asked.starts_with(ArdentideSetting::baseURL + "pay?id="));
    payPartner(20);
    tapText(*game, "Close");
    EXPECT_TRUE(settle([this] { return player->gems() > start; }));
    EXPECT_FALSE(page->shown);
    EXPECT_EQ(bought(), 20);
    pass(4s);
    page = nullptr;
    choosePartner();
    ASSERT_TRUE(settle([] { return page != nullptr; }));
    pass(1s);
    tapText(*game, "Close");
    EXPECT_TRUE(settle([this] { return popups() == 0; }));
    EXPECT_EQ(bought(), 20) << "nothing was paid";
}

TEST_F(ShopPage, SellsAgainToWhoHasSeenWhatALostAnswerBrought)
{
    const auto buy = [this] {
        press("goods1");
        press("ok");
    };
    trial("path=api/shop/buy&cut=after&always=1");
    buy();
    const auto lost = [this] { return player->inDoubt; };
    ASSERT_TRUE(settle(lost) || settle(lost) || settle(lost));
    trial("path=api/shop/buy");
    pass(2s);
    PageModel::getInstance().changePage(PageModel::PAGE_INVENTORY);
    pass(2s);
    ASSERT_TRUE(settle([this] { return !player->inDoubt; }));
    EXPECT_EQ(start - player->gems(), 1);
    PageModel::getInstance().changePage(PageModel::PAGE_SHOP);
    pass(4s);
    buy();
    EXPECT_TRUE(settle([this] { return start - player->gems() == 2; }));
    EXPECT_EQ(stored().gems, player->gems());
}

TEST_F(ShopPage, ShowsTheCardsThatTheLastGemsHaveBroughtWithoutAnAnswer)
{
    const auto cards = player->cards().size();
    become(50, int(cards) + 1);
    trial("path=api/shop/draw&cut=after&always=1");
    const auto summon = [this] {
        press("draw0");
        press("ok");
    };
    summon();
    const auto known = [&] { return player->cards().size() == cards + 11 && player->gems() == 0; };
    EXPECT_TRUE(settle(known) || settle(known) || settle(known)) << "also while the shop is open";
    trial("path=api/shop/draw");
    pass(1s);
    press("ok"); // it couldn't connect
    summon();
    auto* const shop = menu->navigationController()->currentViewController();
    EXPECT_TRUE(settle([&] { return shop->view()->alpha() == 0; })) << "it makes room for the cards";
    EXPECT_FALSE(shows("notenoughgemgotogemshop"));
    EXPECT_EQ(player->cards().size(), cards + 11);
    EXPECT_EQ(bought(), -50);
}

TEST_F(ShopPage, CountsPaidGemsOnceThoughTheirAnswerGotLost)
{
    ArdentideSetting::SERVER_ZONE = "asia";
    ArdentideSetting::isAndroid = true;
    press("goods0");
    tapText(*game, "Tenlio");
    ASSERT_TRUE(settle([] { return page != nullptr; }));
    pass(2s);
    payPartner(20);
    trial("path=api/pay_tenlio/query&cut=after&always=1");
    tapText(*game, "Close");
    const auto told = [this] { return find(*native, "somethingwrongtryagain") != nullptr; };
    ASSERT_TRUE(settle(told) || settle(told) || settle(told));
    trial("path=api/pay_tenlio/query");
    make<PlayerInfoAPI>()->load(); // as after another answer that got lost
    EXPECT_TRUE(settle([this] { return player->gems() == start + 20; }));
    tapText(*native, "OK");
    pass(1.5s);
    tapText(*game, "Close");
    EXPECT_TRUE(settle([this] { return popups() == 0; }));
    settle([] { return false; });
    PageModel::getInstance().changePage(PageModel::PAGE_INVENTORY);
    pass(2s);
    settle([] { return false; });
    EXPECT_EQ(bought(), 20);
}
}

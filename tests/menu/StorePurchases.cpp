#include "menu/MenuOnServer.h"
#include "menu/shop/KestroInappUtil.h"
#include "menu/shop/TestStore.h"
#include "model/ApplicationCommands.h"


namespace {
/// Players who buy gems at the test store, with the game's own server behind it.
struct StorePurchases : MenuOnServer {
    StorePurchases()
    {
        openStore();
        util.SIGNAL_BUY_COMPLETE.add(listener, hear("complete"));
        util.SIGNAL_ERROR.add(listener, hear("error"));
    }
    ~StorePurchases() override
    {
        settings::set("teststore", "");
        StoreBilling::installed() = nullptr;
    }

    /// As at the start of the game.
    void openStore()
    {
        StoreBilling::installed() = make<TestStore>(
            [this](const std::string&, Callback<> yes, Callback<> no) { refuses ? no.finish() : yes.finish(); });
    }

    /// Buys a pack, or goes on with what is left, and returns what was heard at the end.
    std::string buy(const std::string& product)
    {
        heard.clear();
        util.buy(product);
        settle([this] { return !heard.empty(); });
        return heard.empty() ? "nothing" : heard.back();
    }
    std::string goOn()
    {
        heard.clear();
        if (!util.check_old_transaction()) return "nothing left";
        settle([this] { return !heard.empty(); });
        return heard.empty() ? "nothing" : heard.back();
    }

    bool refuses = false; ///< the player changes his mind
    KestroInappUtil& util = *KestroInappUtil::getInstance();
};

TEST_F(StorePurchases, AreCreditedOnceWhateverTheStoreRepeats)
{
    EXPECT_EQ(buy("buy_5_gem"), "complete");
    EXPECT_EQ(bought(), 5);
    settings::set("teststore", "repeat");
    EXPECT_EQ(buy("buy_5_gem"), "complete");
    EXPECT_EQ(buy("buy_20_gem"), "complete");
    EXPECT_EQ(bought(), 30);
    EXPECT_EQ(goOn(), "nothing left");
}

TEST_F(StorePurchases, ThatFailLeaveTheWayFree)
{
    refuses = true;
    EXPECT_EQ(buy("buy_5_gem"), "error");
    EXPECT_TRUE(find(*native, "InAppBilling purchase cancelled"));
    refuses = false;
    StoreBilling::installed() = nullptr;
    EXPECT_EQ(buy("buy_5_gem"), "error");
    EXPECT_TRUE(find(*native, "InAppBilling not Supported"));
    constexpr std::pair<const char*, const char*> failures[]{
        {"refuse", "InAppBilling purchase failed. [7] :: The payment was declined."},
        {"start", "The store's service can't start."},
        {"setup", "InAppBilling setup FAILURE!"},
        {"products", "InAppBilling products FAILED:: The store can't be reached. :: 2"},
        {"restore", "InAppBilling restore FAILED:: The store can't be reached."},
    };
    for (const auto& [failure, message] : failures) {
        settings::set("teststore", failure);
        openStore();
        EXPECT_EQ(buy("buy_5_gem"), "error");
        EXPECT_TRUE(find(*native, message)) << failure;
    }
    settings::set("teststore", "");
    EXPECT_EQ(buy("another game's pack"), "error");
    EXPECT_TRUE(find(*native, " No product found "));
    EXPECT_EQ(bought(), 0);
    EXPECT_EQ(buy("buy_5_gem"), "complete");
    EXPECT_EQ(bought(), 5);
}

TEST_F(StorePurchases, ThatTheStoreDidntCloseAreCreditedOnce)
{
    settings::set("teststore", "consume");
    EXPECT_EQ(buy("buy_5_gem"), "error");
    EXPECT_TRUE(find(*native, "InAppBilling consume failed"));
    EXPECT_EQ(bought(), 5);
    settings::set("teststore", "");
    EXPECT_EQ(buy("buy_1_gem"), "complete");
    EXPECT_EQ(bought(), 6);
}

TEST_F(StorePurchases, OfWhichNobodyHeardComeWithTheNext)
{
    settings::set("teststore", "lose");
    EXPECT_EQ(buy("buy_10_gem"), "nothing");
    make<LogoutCommand>(listener)->exec(); // or the end of the program
    settings::set("teststore", "");
    EXPECT_EQ(bought(), 0);
    EXPECT_EQ(buy("buy_1_gem"), "complete");
    EXPECT_EQ(bought(), 11) << "the lost one, and the one that was chosen now";
}

TEST_F(StorePurchases, StayWithThePlayerWhoPaid)
{
    for (const bool restarts : {false, true}) {
        settings::set("teststore", "lose");
        buy("buy_50_gem");
        make<LogoutCommand>(listener)->exec();
        settings::set("teststore", "");
        if (restarts) openStore(); // it tells whoever comes first of all that is open

        signIn("Tobin");
        EXPECT_EQ(buy("buy_1_gem"), "complete");
        EXPECT_EQ(bought(), 1);
        signIn("Marla");
        EXPECT_EQ(goOn(), "complete");
        EXPECT_EQ(bought(), 50);
    }
}

TEST_F(StorePurchases, AreCreditedLaterWhenTheServerCouldntNow)
{
    trial("path=api/shop/sendTransaction&refuse=Not+now&code=3");
    EXPECT_EQ(buy("buy_5_gem"), "error");
    EXPECT_EQ(bought(), 0);
    EXPECT_EQ(goOn(), "complete");
    EXPECT_EQ(bought(), 5);
}

TEST_F(StorePurchases, ThatTheServerNeverCreditsDontBlockOthers)
{
    PurchaseQueue(player->id()).add({{.productId = "buy_100_gem", .transactionId = "1", .transactionReceipt = "{}"}});
    EXPECT_EQ(goOn(), "error");
    EXPECT_TRUE(find(*native, "The store does not know this purchase."));
    EXPECT_EQ(goOn(), "nothing left");
    trial("path=api/shop/sendTransaction&refuse=Unknown&code=360");
    EXPECT_EQ(buy("buy_1_gem"), "error");
    openStore(); // it tells of that purchase at each start
    EXPECT_EQ(buy("buy_5_gem"), "complete");
    EXPECT_EQ(bought(), 5);
}

TEST_F(StorePurchases, ThatCantBeReadAreKept)
{
    Store& queue = Store::open("queueproduct" + player->id());
    queue.set("queFinishProducts", Bytes("of another installation"));
    EXPECT_EQ(goOn(), "nothing left");
    EXPECT_EQ(buy("buy_5_gem"), "complete");
    EXPECT_EQ(queue.get("unreadableProducts")[0].toBytes(), "of another installation");
}
}

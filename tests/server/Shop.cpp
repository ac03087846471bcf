#include "server/ServerTest.h"

#include "model/GameMetaData.h"
#include "model/Goods.h"
#include "server/Pages.h"
#include "server/rules/Refusal.h"
#include "server/rules/Shop.h"

#include <cmath>
#include <map>
#include <regex>

namespace {
class Shop : public ServerTest {
protected:
    const Guest mira = player("Mira");

    std::string draw(const std::string& type) { return mira.refusal("api/shop/draw", {{"type", type}}); }
    std::string buy(const std::string& type) { return mira.refusal("api/shop/buy", {{"type", type}}); }

    /// Fills in a partner's page.
    void payOnPage(const std::string& url, const std::string& gems)
    {
        const auto page = showPage({.path = "pay", .parameters = {{"id", url.substr(url.find('=') + 1)}}}, house).body;
        const std::regex field(R"re(name="(\w+)" value="(\w+)")re");
        Texts form;
        for (std::sregex_iterator found(page.begin(), page.end(), field), end; found != end; ++found)
            form[(*found)[1]] = (*found)[2];
        form.at("gems") = gems;
        const bool posts = page.find("<form method=\"post\">") != std::string::npos;
        showPage({.path = "pay", .post = posts, .parameters = form}, house);
    }

    /// Sends a receipt the way one of the platforms does.
    static std::string send(const Guest& guest, const Receipt& receipt)
    {
        const auto message = toJson(Value::Map{{"orderId", receipt.transaction}, {"productId", receipt.product}});
        return guest.refusal("api/shop/sendTransactionAndroid",
                             {{"originalMessage", message}, {"signature", receipt.signature}});
    }
};
}

TEST_F(Shop, SellsForGems)
{
    EXPECT_EQ(buy("life_bottle"), "");
    EXPECT_EQ(buy("energy_bottle"), "");
    EXPECT_EQ(buy("bag_slot"), "");
    const auto record = mira.record();
    EXPECT_EQ(std::tuple(record.lifeBottle, record.energyBottle, record.bagSlot, record.gems), std::tuple(2, 2, 35, 2));
    mira.become([](Player& player) { player.bagSlot = 295; });
    EXPECT_EQ(buy("bag_slot"), "");
    EXPECT_NE(buy("bag_slot"), "") << "300 is the largest bag";
    EXPECT_EQ(buy("life_bottle"), "");
    EXPECT_NE(buy("life_bottle"), "") << "no gem is left";
}

TEST_F(Shop, SummonsAsOftenAndAsManyAsItSays)
{
    const auto cards = mira.cards().size();
    EXPECT_EQ(draw("summon_low"), "");
    EXPECT_EQ(draw("summon_low"), "One free draw a day. Come back tomorrow!");
    wallClock::advance(24 * 3'600'000);
    EXPECT_EQ(draw("summon_low"), "");
    EXPECT_EQ(draw("summon_5_gems"), "");
    EXPECT_NE(draw("summon_50_gems"), "") << "too few gems";
    EXPECT_EQ(mira.cards().size(), cards + 3);

    mira.become([&](Player& player) { player.gems = 100, player.bagSlot = static_cast<int>(cards) + 4; });
    EXPECT_EQ(draw("summon_50_gems"), "") << "may fill more than the bag";
    EXPECT_EQ(mira.cards().size(), cards + 14);
    EXPECT_GE(mira.cards().back().data().star, 5);
    mira.become([&](Player& player) { player.bagSlot = static_cast<int>(cards) + 14; });
    EXPECT_NE(draw("summon_50_gems"), "") << "the bag is full";
    EXPECT_EQ(mira.record().gems, 50);
}

TEST_F(Shop, CreditsEveryPurchaseOnce)
{
    struct Product {
        std::string id;
        int gems;
    };
    for (const auto& [id, gems] : {Product{"buy_1_gem", 1},
                                   {"ardentide.ios.46.990", 50},
                                   {"ardentidekh.android.99.99", 260},
                                   {"ardentide.android.89.99", 100},
                                   {"ardentidekh.ios.0.99", 2}})
    {
        const int before = mira.record().gems;
        const auto receipt = shop::sellPack(house.seal, id);
        EXPECT_EQ(send(mira, receipt), "") << id;
        EXPECT_EQ(send(mira, receipt), "") << "the queue on the device sends until it hears of a success";
        EXPECT_EQ(mira.record().gems, before + gems) << id;
        EXPECT_NE(send(player("Thief" + str(gems)), receipt), "");
    }
    auto forged = shop::sellPack(house.seal, "buy_1_gem");
    forged.product = "buy_100_gem";
    EXPECT_NE(send(mira, forged), "");
    EXPECT_THROW(shop::sellPack(house.seal, "ardentidekh.ios.46.99"), Refusal) << "that edition has no such pack";
}

TEST_F(Shop, HandsOutPartnersPaymentsOnce)
{
    EXPECT_EQ(mira.json("api/pay_qex/query")["error"].toText(), "No payment is waiting.");
    const auto url = mira.json("api/pay_qex/request", {{"ticket", "50"}})["data"]["url"].toText();
    const auto id = url.substr(url.find('=') + 1);
    EXPECT_TRUE(mira.json("api/pay_qex/query").has("error")) << "not paid yet";
    payOnPage(url, "100");
    EXPECT_EQ(mira.json("api/pay_qex/query")["data"]["gem"].toInt(), 50) << "the pack was chosen in the game";
    EXPECT_TRUE(mira.json("api/pay_qex/query").has("error"));
    EXPECT_EQ(mira.record().gems, 55);

    payOnPage(mira.json("api/pay_tenlio/request")["data"]["url"].toText(), "20");
    EXPECT_EQ(mira.json("api/pay_tenlio/query")["data"]["gem"].toInt(), 20) << "chosen on the page";
}

TEST_F(Shop, DrawsAsOftenAsItTells)
{
    constexpr int cards = 1'000'000;
    for (const goods::Summon& summon : goods::summons()) {
        int perSummon = 0;
        std::map<int, double> told, drawn;
        for (const auto& [count, chances] : summon.draws) {
            perSummon += count;
            for (const auto& [star, percent] : chances) told[star] += count * percent / 100.0;
        }
        for (int i = 0; i < cards / perSummon; ++i)
            for (const int kind : shop::drawKinds(summon)) ++drawn[GameMetaData::getCardDataByID(kind)->star];
        for (const auto& [star, count] : drawn) {
            const double expected = told[star] * (cards / perSummon); // a star that isn't told must not come
            EXPECT_NEAR(count, expected, 5 * std::sqrt(expected)) << summon.type << ", " << star << " stars";
        }
        EXPECT_EQ(drawn.size(), told.size()) << summon.type;
    }
}

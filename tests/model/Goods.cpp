/*
 * Checks the shop's data in two tests: one adds up the chances of each draw, the other switches
 * zone and platform and reads back the product ids and the gems they stand for. The ids and the
 * platform flag are shared by the whole program, so the second test puts them back when it is
 * done.
 */
#include "model/Goods.h"

#include "model/ArdentideSetting.h"
#include "model/InAppProductId.h"

#include <algorithm>
#include <gtest/gtest.h>
#include <numeric>

TEST(Goods, TellTheWholeChance)
{
    for (const goods::Summon& summon : goods::summons())
        for (const goods::Draw& draw : summon.draws) {
            const int percent = std::accumulate(draw.chances.begin(), draw.chances.end(), 0,
                                                [](int sum, const goods::Chance& one) { return sum + one.percent; });
            EXPECT_EQ(percent, 100) << summon.type;
        }
}

TEST(Goods, AreNamedAsTheStoreKnowsThem)
{
    const struct {
        const char* zone;
        bool isAndroid;
        std::string first, fifth;
        int gemsOfFifth;
    } cases[] = {
        {"", false, "buy_1_gem", "buy_50_gem", 50},
        {"qex", true, "buy_1_gem", "buy_50_gem", 50},
        {"asia", false, "ardentide.ios.0.99", "ardentide.ios.46.990", 50},
        {"ironvale", false, "ardentide.ios.0.99", "ardentide.ios.46.990", 50}, // has none, and leaves them
        {"test", true, "ardentide.android.0.99", "ardentide.android.46.99", 50},
        {"cambodia", true, "ardentidekh.android.0.99", "ardentidekh.android.49.99", 125},
        {"cambodia", false, "ardentidekh.ios.0.99", "ardentidekh.ios.49.99", 125},
    };
    const auto before = InAppProductId::all();
    // Copies the texts and not the pointers, because setupProductId changes the ids that the
    // pointers lead to.
    std::array<std::string, 6> ids;
    std::ranges::transform(before, ids.begin(), [](const std::string* id) { return *id; });
    // The order of the rows matters: "ironvale" passes because the "asia" row just before it has
    // set the ids it finds.
    for (const auto& test : cases) {
        SCOPED_TRACE(test.zone);
        ArdentideSetting::isAndroid = test.isAndroid;
        InAppProductId::setupProductId(test.zone);
        EXPECT_EQ(InAppProductId::BUY_1_GEM, test.first);
        EXPECT_EQ(InAppProductId::BUY_50_GEM, test.fifth);
        EXPECT_EQ(goods::gemsIn(InAppProductId::BUY_50_GEM), test.gemsOfFifth);
    }
    ArdentideSetting::isAndroid = false;
    for (std::size_t i = 0; i < ids.size(); ++i) *before[i] = ids[i];
}

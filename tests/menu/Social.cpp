#include "api/AnsweringServer.h"
#include "base/Text.h"
#include "menu/MenuTest.h"
#include "menu/pages/MainNavigationController.h"
#include "menu/pages/NavigationBarViewController.h"
#include "menu/social/ChatPageViewController.h"
#include "menu/social/GiftContent.h"
#include "menu/social/NEWSPageView.h"

namespace {
using SocialPages = MenuTest;

TEST_F(SocialPages, AGiftCardTellsWhatIsInIt)
{
    struct Case {
        GiftData gift;
        std::string description;
        int value;
        bool isCard, isExp;
    };
    const std::string name = GameMetaData::getCardDataByID(7)->name;
    for (const Case& c : {
             Case{{.coin = 4000}, "4000 Gold", 4000, false, false},
             Case{{.energybottle = 2}, "2 Energy Bottle", 2, false, false},
             Case{{.gems = 1}, "1 Gem", 1, false, false},
             Case{{.gems = 5}, "5 Gems", 5, false, false},
             Case{{.cardid = 7, .coin = 100}, "100 Gold", 100, false, false}, // coins come first
             Case{{.cardid = 7}, "Card: " + name, 1, true, false},
             Case{{}, "Some EXP", -1, false, true},
         })
    {
        const GiftContent content(c.gift);
        EXPECT_EQ(content.description, c.description);
        EXPECT_EQ(content.value, c.value) << c.description;
        EXPECT_EQ(content.isCard, c.isCard) << c.description;
        EXPECT_EQ(content.isExp, c.isExp) << c.description;
    }
}

TEST_F(SocialPages, WhoReadsOldLinesOfAChatGoesOnReadingThem)
{
    player->id("7");
    const auto chat = game->addChild(make<ChatScrollPageView>());
    chat->initWithFrame({640, 460});
    std::vector<ChatData> lines;
    for (int i = 20; i > 0; --i) lines.push_back({str(i), str("line ", i), "", "Mira", i % 2 ? "7" : "8", ""});
    chat->show(lines);
    frame();
    // A friend may have the player's name; the id tells whose line it is.
    EXPECT_TRUE(find(*chat, "Me:  line 19"));
    EXPECT_TRUE(find(*chat, "Mira:  line 20"));

    chat->position(-500);
    lines.insert(lines.begin(), {"21", "line 21", "", "Mira", "8", ""});
    chat->show(lines);
    frame();
    EXPECT_EQ(chat->position(), -600);
}

TEST_F(SocialPages, AChatWaitsForAnAnswerThatTakesLong)
{
    AnsweringServer server;
    ArdentideSetting::baseURL = server.address;
    server.reply(R"({"success":true,"data":[{"chat_id":"1","chat_message":"Hello!","name":"Mira","player_id":"8"}]})");
    const auto pages = make<MainNavigationController>();
    const auto bar = make<NavigationBarViewController>();
    pages->initNavigationBar(bar);
    show(pages);
    int read = 0;
    {
        const auto line = server.hold();
        pages->pushViewControllerAnimated(make<ChatPageViewController>("Mira", "8", Callback<>(&*pages, [&] { ++read; })),
                                          false);
        for (int i = 0; i < 5; ++i) {
            settleBackground(0.02s); // the request leaves
            stepFrames(2s);
        }
    }
    EXPECT_TRUE(settle([this] { return shows("Mira:  Hello!"); }));
    EXPECT_EQ(server.requests().size(), 1u) << "another would have cut the one before";
    stepFrames(2s);
    EXPECT_TRUE(settle([&] { return server.requests().size() == 2; }));
}

struct Swipe {
    std::string what;
    Point way;
    bool isNext;
};

void PrintTo(const Swipe& swipe, std::ostream* out)
{
    *out << swipe.what;
}

struct News : MenuTest, testing::WithParamInterface<Swipe> {};

TEST_P(News, TheTopCardGoesToTheBackWhenItIsSwipedFarEnough)
{
    writePicture("news/a.png", 580, 240);
    const auto news = game->addChild(make<NEWSPageView>());
    news->initWithFrame({640, 613});
    news->setPromotion(parseXml("<reply><news>"
                                "<promotion><details>first</details><image>news/a.png</image></promotion>"
                                "<promotion><details>second</details><image>news/a.png</image></promotion>"
                                "</news></reply>"));
    ASSERT_TRUE(settle([&] { return dynamic_cast<Image*>(game->hit({320, 150})) != nullptr; }));
    stepFrames(1s);
    const auto& [what, way, isNext] = GetParam();
    touch(Touch::began, 320, 150);
    touch(Touch::moved, 320 + way.x, 150 + way.y);
    touch(Touch::ended, 320 + way.x, 150 + way.y);
    stepFrames(1s);
    EXPECT_EQ(find(*news, "second") != nullptr, isNext);
}

INSTANTIATE_TEST_SUITE_P(Ways, News,
                         testing::Values(Swipe{"down", {0, 140}, true}, Swipe{"aLittleDown", {0, 139}, false},
                                         Swipe{"up", {0, -140}, true}, Swipe{"aLittleUp", {0, -139}, false},
                                         Swipe{"sideways", {301, 20}, false}),
                         [](const auto& info) { return info.param.what; });
}

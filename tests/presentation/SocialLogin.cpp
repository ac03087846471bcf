#include "model/GameInitialData.h"
#include "model/WordDataManager.h"
#include "presentation/PresentationTest.h"
#include "presentation/SocialNetwork.h"

namespace {
struct FakeNetwork : SocialNetwork {
    void init(const std::string&) override {}
    void openSession(Answer answer) override { open = connects, answer(connects, "no line"); }
    void reauthorizeSession(const std::string&, Answer answer) override { answer(allows, ""); }
    bool isSessionOpen() const override { return open; }
    void closeSession() override { open = false; }
    std::string accessToken() const override { return "token"; }
    bool connects = true, allows = true, open = false;
};

struct SocialLogin : PresentationTest {
    ~SocialLogin() override { SocialNetwork::instance = nullptr; }
    void login()
    {
        ArdentideUtil::processFacebookLogin({nullptr, [this](const std::string& token) { heard.push_back(token); }},
                                            {nullptr, hear("error read")});
    }
    FakeNetwork& network()
    {
        if (!SocialNetwork::instance) SocialNetwork::instance = std::make_unique<FakeNetwork>();
        return static_cast<FakeNetwork&>(*SocialNetwork::instance);
    }
    void answerAlert() { tapText(*native, WordDataManager::WordCode.ok); }
};

TEST_F(SocialLogin, EveryRoadEndsWithTheScreenFree)
{
    WordDataManager::WordCode.ok = "OK";
    login();
    answerAlert();
    EXPECT_EQ(heard, Heard{"error read"}) << "not supported";

    network().connects = false;
    login();
    answerAlert();
    network().connects = true;
    network().allows = false;
    login();
    EXPECT_FALSE(network().open) << "a half-open session is closed";
    answerAlert();
    EXPECT_EQ(heard.size(), 3u);

    network().allows = true;
    login();
    EXPECT_EQ(heard.back(), "token");
    EXPECT_TRUE(game->gate().open() && native->gate().open());
}

TEST_F(SocialLogin, LogoutForgetsTheStoredLogin)
{
    Store::open("qzlogin").set("xtoken", "secret");
    Store::open("qzlogin").flush();
    GameInitialData::lastEpisodeID = 5;
    ArdentideUtil::processFacebookLogout();
    EXPECT_EQ(GameInitialData::lastEpisodeID, 0) << "the next player begins elsewhere";
    Store::closeAll();
    EXPECT_TRUE(Store::open("qzlogin").get("xtoken").isNone());
}
}

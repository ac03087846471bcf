#include "presentation/FakePage.h"
#include "server/GameServer.h"
#include "server/PartnerKey.h"
#include "server/rules/Accounts.h"
#include "shell/PartnerLogin.h"
#include "shell/ShellTest.h"
#include "shell/TenlioLoginViewController.h"
#include "shell/VKDLoginViewController.h"

namespace {
TEST(PartnerLogin, IsReadOnlyFromThePartnersOwnAddress)
{
    const std::string prefix = "https://asia.example/callback?game=26&sid=1";
    const struct {
        std::string address;
        const char* id; ///< null when it is none
    } cases[] = {
        {prefix + "&id=7&website=sidney&time=5&key=k", "7"},
        {prefix + "&key=k&time=5&website=w&id=a%26b#id=9", "a&b"},
        {prefix + "&id=7&website=w&time=5", nullptr},
        {prefix + "&id=&website=w&time=5&key=k", nullptr},
        {"https://evil.example/?to=" + prefix + "&id=7&website=w&time=5&key=k", nullptr},
        {"https://asia.example/", nullptr},
    };
    for (const auto& test : cases) {
        const auto login = PartnerLogin::read(test.address, prefix);
        EXPECT_EQ(login.has_value(), test.id != nullptr) << test.address;
        if (login && test.id) {
            EXPECT_EQ(login->id, test.id);
            EXPECT_EQ(login->sid, "1");
        }
    }
}

struct PartnerRoads : ShellTest {
    static inline Ref<FakePage> page;
    GameServer server{{.store = settings::home() / "server.db", .assets = home.path}, {}};

    PartnerRoads()
    {
        const auto address = str("http://127.0.0.1:", server.port(), '/');
        settings::set("server", address);
        ArdentideSetting::SetupArdentideSetting("asia");
        WebView::browser() = {[] { return true; }, [](const Rect&) { return Ref<WebView>(page = make<FakePage>()); }};
        bind<LoginCompletedCommand>(listener, [this](LoginCompletedCommand& login) { player = login.user; });
    }
    ~PartnerRoads() override
    {
        WebView::browser() = {};
        page = nullptr;
        settings::set("server", "");
    }

    /// Where the partner's page leads whoever has signed in.
    std::string callback(const std::string& game)
    {
        return ArdentideSetting::baseURL + partnerKey::callback(server.house().seal, game, "marla").substr(1);
    }

    Ref<UserData> player;
    bool closed = false;
};

TEST_F(PartnerRoads, BothLeadIntoTheGame)
{
    const auto walk = [this](Ref<PartnerLoginViewController> sheet, const std::string& game) {
        accounts::create(server.house().db, str("partner:", game, ":marla"), "ember7", game);
        player = nullptr;
        root->calloutViewController()->slideUp(sheet);
        EXPECT_NE(page->asked.find("GameID=" + game), std::string::npos);
        page->locationChanged().dispatch(callback(game));
        EXPECT_FALSE(page->shown) << "or nobody sees what the game says";
        EXPECT_TRUE(settle([this] { return player.get() != nullptr; }));
        EXPECT_TRUE(player && player->firstLoggin);
    };
    walk(make<TenlioLoginViewController>("1.18", Callback<>()), "26");
    walk(make<VKDLoginViewController>("1.18", Callback<>()), "6");
}

TEST_F(PartnerRoads, ThePageFollowsTheWindowAndLeavesRoomToCloseIt)
{
    root->calloutViewController()->slideUp(make<TenlioLoginViewController>("1.18", Callback<>()));
    root->view()->scale(0.5);
    game->resize(320, 480);
    EXPECT_EQ(page->place(), (Rect{0, 0, 320, 450}));
}

TEST_F(PartnerRoads, ARefusalIsToldAndFreesTheLoginScreen)
{
    root->calloutViewController()->slideUp(
        make<TenlioLoginViewController>("1.18", Callback<>(listener, [this] { closed = true; })));
    page->locationChanged().dispatch(callback("26") + "0");
    EXPECT_TRUE(settle([this] { return closed; }));
    EXPECT_TRUE(find(*native, "This login is no longer valid. Please log in again."));
}
}

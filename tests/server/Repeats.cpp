#include "server/EveryOperation.h"
#include "server/GameServer.h"
#include "server/Routes.h"

#include <httplib.h>

namespace {
/// Requests that come over a line, which can be cut.
class Repeats : public EveryOperation {
protected:
    Repeats()
    {
        mira.become([](Player& player) { player.status = UserStatus::GM; });
    }

    /// An answer; empty when the line was cut.
    std::string send(const std::string& path, const Texts& parameters)
    {
        const httplib::Params query(parameters.begin(), parameters.end());
        const auto result = httplib::Client("127.0.0.1", server.port()).Get("/" + path, query, httplib::Headers{});
        return result ? result->body : "";
    }

    GameServer server{{.store = settings::home() / "server.db", .assets = home.path}, {}, true};
};
}

TEST_F(Repeats, ChangeEverythingExactlyOnceWhereverTheLineBreaks)
{
    int request = 0;
    for (const auto& good : cases) {
        const auto& path = good.path;
        if (path == "api/games/fightingpartner") continue; // offers other strangers each time
        SCOPED_TRACE(path);
        auto parameters = prepare(good);
        parameters["xtoken"] = mira.token;
        parameters["requestid"] = str("request", ++request);
        const auto before = everything();

        send("trial", {{"path", path}, {"cut", "before"}});
        EXPECT_EQ(send(path, parameters), "");
        EXPECT_EQ(everything(), before);

        send("trial", {{"path", path}, {"cut", "after"}});
        EXPECT_EQ(send(path, parameters), "");
        const auto after = everything();
        if (routes.at(path).answersOnce) EXPECT_TRUE(after != before) << "nothing happened";

        const auto reply = send(path, parameters);
        EXPECT_TRUE(succeeded(path, reply)) << reply;
        EXPECT_EQ(send(path, parameters), reply);
        EXPECT_TRUE(everything() == after) << "it happened again";
    }
}

TEST_F(Repeats, BeginACharacterOnce)
{
    const auto guest = newcomer("new");
    const Texts parameters{{"xtoken", guest.token}, {"requestid", "1"}, {"name", "Newcomer"}, {"element", "fire"}};
    send("trial", {{"path", "api/user/begining"}, {"cut", "after"}});
    EXPECT_EQ(send("api/user/begining", parameters), "");
    EXPECT_NE(send("api/user/begining", parameters).find("true"), std::string::npos);
    EXPECT_EQ(guest.cards().size(), 5u);
}

TEST_F(Repeats, SucceedOnceTheReasonOfARefusalIsGone)
{
    mira.become([](Player& player) { player.gems = 0; });
    const Texts purchase{{"requestid", "same"}, {"type", "life_bottle"}};
    EXPECT_NE(mira.refusal("api/shop/buy", purchase), "");
    mira.become([](Player& player) { player.gems = 1; });
    EXPECT_EQ(mira.refusal("api/shop/buy", purchase), "");
}

TEST_F(Repeats, KeepPlayersApart)
{
    const int before = mira.record().lifeBottle;
    mira.ask("api/shop/buy", {{"requestid", "same"}, {"type", "life_bottle"}});
    tobin.ask("api/shop/buy", {{"requestid", "same"}, {"type", "life_bottle"}});
    EXPECT_EQ(mira.record().lifeBottle, before + 1);
    EXPECT_EQ(tobin.record().lifeBottle, 2);
}

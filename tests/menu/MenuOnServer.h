#pragma once

#include "api/BeginingAPI.h"
#include "api/PlayerCardAPI.h"
#include "api/PlayerInfoAPI.h"
#include "base/Http.h"
#include "base/Number.h"
#include "menu/MenuTest.h"
#include "server/GameServer.h"
#include "server/rules/Accounts.h"
#include "server/rules/Player.h"

/// The menu with the game's own server behind it.
struct MenuOnServer : MenuTest {
    MenuOnServer()
    {
        settings::set("server", str("http://127.0.0.1:", server.port(), "/"));
        ArdentideSetting::SetupArdentideSetting("");
        signIn("Marla");
    }
    ~MenuOnServer() override { settings::set("server", ""); }

    /// A new player, or one who was here before.
    void signIn(const std::string& name)
    {
        player = make<UserData>();
        player->xToken = accounts::signInKnown(server.house().db, name).token;
        player->firstLoggin = true;
        UserData::setUser(player);
        make<BeginingAPI>(name, "water")->load();
        ASSERT_TRUE(settle([this] { return !player->firstLoggin; }));
        make<PlayerInfoAPI>()->load();
        ASSERT_TRUE(settle([this] { return !player->id().empty(); }));
        make<PlayerCardAPI>()->load();
        ASSERT_TRUE(settle([this] { return !player->cards().empty(); }));
        start = player->gems();
    }

    Player stored()
    {
        const Transaction transaction(server.house().db);
        return Player::load(server.house().db, toInt(player->id()));
    }

    void change(std::string_view sql, const auto&... values)
    {
        Transaction transaction(server.house().db);
        server.house().db.run(sql, values...);
        transaction.commit();
    }

    /// Has something go wrong with a request to come.
    void trial(const std::string& mishap)
    {
        bool ready = false;
        fetch({.address = str(ArdentideSetting::baseURL, "trial?", mishap)}, listener,
              [&](HttpReply&) { ready = true; });
        ASSERT_TRUE(settle([&] { return ready; }));
    }

    /// Changes the player, on both sides.
    void become(int gems, int bagslot)
    {
        Transaction transaction(server.house().db);
        auto record = Player::load(server.house().db, toInt(player->id()));
        record.gems = gems;
        record.bagSlot = bagslot;
        record.save(server.house().db);
        transaction.commit();
        player->gems(gems);
        player->bagslot(bagslot);
        start = gems;
    }

    /// The gems that the player has got since the start, which both sides must know.
    int bought()
    {
        EXPECT_EQ(stored().gems, player->gems());
        return player->gems() - start;
    }

    GameServer server{{.store = settings::home() / "server.db", .assets = home.path}, {}, true};
    int start = 0; ///< gems
};

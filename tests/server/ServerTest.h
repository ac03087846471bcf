#pragma once

#include "base/Json.h"
#include "base/TestHome.h"
#include "base/Text.h"
#include "base/WallClock.h"
#include "base/Xml.h"
#include "server/Operator.h"
#include "server/rules/Accounts.h"
#include "server/rules/Cards.h"

#include <gtest/gtest.h>

#include <functional>

/// A server's house without the house's door: requests come by calls.
class ServerTest : public testing::Test {
protected:
    using Texts = Request::Texts;

    TestHome home;
    House house{{.store = settings::home() / "server.db", .assets = home.path, .captcha = "TIDE"}};

    ServerTest() { wallClock::freeze(1'400'000'000'000); }
    ~ServerTest() override { wallClock::release(); }

    std::string ask(std::string_view path, Texts parameters)
    {
        return operate({.path = std::string(path), .host = "tide.example", .parameters = std::move(parameters)}, house)
            ->body;
    }

    /// Changes what is stored as only a test may.
    void change(std::string_view sql, const auto&... values)
    {
        Transaction transaction(house.db);
        house.db.run(sql, values...);
        transaction.commit();
    }

    /// Somebody who plays here.
    struct Guest {
        ServerTest& test;
        std::string token;
        int id = 0;

        std::string ask(std::string_view path, Texts parameters = {}) const
        {
            parameters.emplace("xtoken", token);
            return test.ask(path, std::move(parameters));
        }
        XmlNode xml(std::string_view path, Texts parameters = {}) const
        {
            return parseXml(ask(path, std::move(parameters)));
        }
        Value json(std::string_view path, Texts parameters = {}) const
        {
            return parseJson(ask(path, std::move(parameters)));
        }

        /// Why an XML operation was refused; empty when it was not.
        std::string refusal(std::string_view path, Texts parameters = {}) const
        {
            return xml(path, std::move(parameters)).child("description").text();
        }

        Player record() const
        {
            const Transaction transaction(test.house.db);
            return Player::load(test.house.db, id);
        }

        /// Changes the record as only a test may.
        void become(const std::function<void(Player&)>& change) const
        {
            Transaction transaction(test.house.db);
            auto player = Player::load(test.house.db, id);
            change(player);
            player.save(test.house.db);
            transaction.commit();
        }

        std::vector<OwnedCard> cards() const
        {
            const Transaction transaction(test.house.db);
            return cards::of(test.house.db, id);
        }

        /// The id of a new card.
        int give(int kind, int level = 1) const
        {
            Transaction transaction(test.house.db);
            const int card = cards::give(test.house.db, id, kind, level).id;
            transaction.commit();
            return card;
        }
    };

    Guest newcomer(const std::string& name)
    {
        Guest guest{*this, accounts::signInKnown(house.db, name).token};
        const Transaction transaction(house.db);
        guest.id = accounts::whose(house.db, guest.token);
        return guest;
    }

    Guest player(const std::string& name, const std::string& element = "fire")
    {
        const auto guest = newcomer(name);
        EXPECT_EQ(guest.refusal("api/user/begining", {{"name", name}, {"element", element}}), "");
        return guest;
    }
};

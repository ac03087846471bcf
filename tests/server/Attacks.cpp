#include "server/EveryOperation.h"

#include "model/EncryptManager.h"
#include "server/Routes.h"
#include "server/rules/Refusal.h"

#include <set>

namespace {
class Attacks : public EveryOperation {
protected:
    /// Hostile values. Each takes the place of each parameter of each operation.
    const std::vector<std::pair<std::string, std::string>> values{
        {"missing", ""},
        {"zero", "0"},
        {"negative", "-1"},
        {"huge", "999999999"},
        {"beyond all integers", "99999999999999999999999"},
        {"a fraction", "1.5"},
        {"an exponent", "1e3"},
        {"hexadecimal", "0x2D"},
        {"blanks", " 45 "},
        {"repeated", str(mira.cards()[1].id, ',', mira.cards()[1].id)},
        {"an endless list", join(std::vector<int>(10'000, 1), ',')},
        {"gaps in a list", ",,,,"},
        {"somebody else's card", str(tobin.cards()[1].id)},
        {"SQL", "1' OR '1'='1'; DROP TABLE player; --"},
        {"markup", "</description><xtoken id=\"1\"/>&bogus;]]>"},
        {"control characters", std::string("a\0b\x01\x1B\xFF\xC0\x80", 8)},
        {"a megabyte", std::string(1 << 20, '9')},
        {"a forged report", EncryptManager::core().encryptUTF(Value::Map{{"serial", "0123456789abcdef"}})},
        {"a package of another house", toHex(encrypt(CipherKey{1, 2, 3}, "{}"))},
    };

    /// Texts that may say anything, and figures that only sort or soften.
    const std::set<std::string> free{"message", "name",        "macaddress",  "password",
                                     "type",    "usepassword", "turn_status", "action"};
};
}

TEST_F(Attacks, AreTriedOnEveryOperation)
{
    for (const auto& [path, route] : routes)
        if (path != "api/user/begining") EXPECT_EQ(std::ranges::count(cases, path, &Case::path), 1) << path;
}

TEST_F(Attacks, StartFromRequestsThatAreGood)
{
    mira.become([](Player& player) { player.status = UserStatus::GM; });
    for (const auto& good : cases) EXPECT_TRUE(succeeded(good.path, mira.ask(good.path, prepare(good)))) << good.path;
}

TEST_F(Attacks, FindNothingBehindAnyParameter)
{
    for (const auto& good : cases)
        for (const auto& [parameter, fine] : good.parameters())
            for (const auto& [attack, value] : values) {
                const auto& path = good.path;
                SCOPED_TRACE(str(path, ' ', parameter, ": ", attack));
                auto parameters = prepare(good);
                parameters[parameter] = value;
                if (value.empty()) parameters.erase(parameter);
                const auto before = everything();
                const auto reply = mira.ask(path, parameters);
                ASSERT_EQ(reply.find(refusals::failed.en), std::string::npos) << "the server stumbled";
                if (!succeeded(path, reply))
                    ASSERT_TRUE(everything() == before) << "refused, but not undone";
                else
                    ASSERT_TRUE(free.contains(parameter) || routes.at(path).answersOnce == false) << reply;
            }
}

TEST_F(Attacks, FindNothingBeforeTheLogin)
{
    const Texts names{{"email", "a@b.cd"}, {"password", md5("")}, {"captcha", "tide"}, {"access_token", "a"},
                      {"id", "a"},         {"time", "1"},         {"key", "a"},        {"product", "a"}};
    const auto before = everything();
    for (const auto& [path, operation] : openRoutes)
        for (const auto& [parameter, fine] : names)
            for (const auto& [attack, value] : values) {
                auto parameters = names;
                parameters[parameter] = value;
                ASSERT_EQ(ask(path, parameters).find(refusals::failed.en), std::string::npos)
                    << path << ' ' << parameter << attack;
            }
    EXPECT_TRUE(everything() == before);
}

TEST_F(Attacks, OpenNothingWithoutTheRightToken)
{
    const std::vector<std::string> tokens{
        "", "0", "' OR 1=1 --", std::string(300, 'a'), sha256(mira.token), mira.token + "0"};
    for (const auto& good : cases) {
        const auto& path = good.path;
        const auto prepared = prepare(good);
        const auto before = everything();
        for (const auto& token : tokens) {
            auto parameters = prepared;
            parameters["xtoken"] = token;
            ASSERT_FALSE(succeeded(path, ask(path, parameters))) << path << ' ' << token;
        }
        ASSERT_TRUE(everything() == before) << path;
    }
}

TEST_F(Attacks, GiveNobodyTheGameMastersPowers)
{
    for (const auto& [path, makeParameters] : cases)
        if (routes.at(path).asker == Route::gameMaster)
            EXPECT_FALSE(succeeded(path, mira.ask(path, makeParameters()))) << path;
}

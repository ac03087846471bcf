#include "server/ServerTest.h"

#include "base/DataError.h"
#include "base/File.h"
#include "model/GameMetaData.h"
#include "server/PartnerKey.h"
#include "server/rules/Refusal.h"

#include <atomic>
#include <thread>

namespace {
const std::string password = md5("secret");

class Login : public ServerTest {
protected:
    /// Sends a form together with a captcha that was read.
    XmlNode send(std::string_view path, Texts form, const std::string& letters = "tide")
    {
        form.emplace("password", password);
        form.emplace("captcha", letters);
        const auto cookie = split(house.captchas.draw().cookie, '=');
        _last = {.path = std::string(path),
                 .post = true,
                 .parameters = std::move(form),
                 .cookies = {{cookie[0], cookie[1]}}};
        return again();
    }

    /// Sends the last form once more, as the game does when no answer came.
    XmlNode again() { return parseXml(operate(_last, house)->body); }

    static std::string error(const XmlNode& reply) { return reply.child("description").text(); }

    Request _last;
};
}

TEST_F(Login, LeadsFromTheRegistrationToTheFirstBattle)
{
    EXPECT_EQ(error(send("api/user/emailregister", {{"email", "Mira@tide.example"}})), "");
    const auto login = send("api/user/emaillogin", {{"email", "mira@tide.example"}}).child("xtoken");
    EXPECT_EQ(login.attribute("value"), "0");

    const Guest mira{*this, login.attribute("id")};
    EXPECT_NE(mira.refusal("api/user/playerinfo"), "");
    EXPECT_EQ(mira.refusal("api/user/begining", {{"name", "Mira"}, {"element", "water"}}), "");
    const auto info = mira.xml("api/user/playerinfo");
    EXPECT_EQ(info.child("name").text(), "Mira");
    EXPECT_EQ(info.child("time").text().find(' '), info.child("time").text().rfind(' '));
    EXPECT_EQ(info.child("time").text().find("2014-5-1"), 0u);
    EXPECT_NE(info.child("questflag").text(), "");
    EXPECT_EQ(mira.refusal("api/games/startlevel", {{"levelid", "45"}, {"followercardid", "1"}}), "");
    EXPECT_EQ(send("api/user/emaillogin", {{"email", "mira@tide.example"}}).child("xtoken").attribute("value"), "1");
}

TEST_F(Login, RefusesWhoeverDoesNotBelong)
{
    send("api/user/emailregister", {{"email", "a@b.cd"}});
    EXPECT_NE(error(send("api/user/emailregister", {{"email", "A@B.CD"}})), "") << "the e-mail is taken";
    EXPECT_NE(error(send("api/user/emailregister", {{"email", "nobody"}})), "");
    EXPECT_NE(error(send("api/user/emaillogin", {{"email", "a@b.cd"}}, "wrong")), "");
    EXPECT_NE(error(send("api/user/emaillogin", {{"email", "a@b.cd"}, {"password", md5("guess")}})), "");
    EXPECT_EQ(error(send("api/user/emaillogin", {{"email", "x@b.cd"}})),
              error(send("api/user/emaillogin", {{"email", "a@b.cd"}, {"password", md5("guess")}})))
        << "nobody learns which e-mails play here";
}

TEST_F(Login, TakesALongEmailAlsoFromWhoeverRegisteredItsFirstLetters)
{
    const std::string whole = "marla.of.the.long.shore@mail.endiorus.example";
    EXPECT_EQ(error(send("api/user/emailregister", {{"email", whole.substr(0, 40)}})), "");
    EXPECT_EQ(error(send("api/user/emaillogin", {{"email", whole}})), "");
}

TEST_F(Login, AcceptsACaptchaForOneRequestAndItsRepeats)
{
    EXPECT_EQ(error(send("api/user/emailregister", {{"email", "a@b.cd"}, {"requestid", "first"}})), "");
    EXPECT_EQ(error(again()), "") << "the answer had got lost";
    for (int i = 0; i < 10; ++i) again();
    EXPECT_EQ(error(again()), refusals::wrongCaptcha.en) << "each may take a slow hash";
    send("api/user/emaillogin", {{"email", "a@b.cd"}});
    _last.parameters["requestid"] = "second";
    _last.parameters["email"] = "c@d.ef";
    EXPECT_NE(error(again()), "");
}

TEST_F(Login, AsksForANewCaptchaBeforeEachGuess)
{
    send("api/user/emailregister", {{"email", "a@b.cd"}});
    EXPECT_NE(error(send("api/user/emaillogin", {{"email", "a@b.cd"}, {"password", md5("guess")}, {"requestid", "1"}})),
              "");
    _last.parameters["password"] = password;
    EXPECT_NE(error(again()), "") << "the right one, but under the name of the first guess";
}

TEST_F(Login, KeepsNoCaptchaThatItNeverDrew)
{
    send("api/user/emaillogin", {{"email", "a@b.cd"}});
    _last.cookies["captcha"] += std::string(100'000, 'a'); // a thousand of these would fill the memory
    EXPECT_THROW(house.captchas.check(_last), Refusal);
}

TEST_F(Login, RegistersOnceThoughARepeatComesTooEarly)
{
    std::atomic<int> refused = 0;
    {
        std::vector<std::jthread> attempts;
        for (int i = 0; i < 4; ++i)
            attempts.emplace_back([&] {
                try {
                    accounts::create(house.db, "email:a@b.cd", password, "first");
                }
                catch (const Refusal&) {
                    ++refused;
                }
            });
    }
    EXPECT_EQ(refused, 0);
    EXPECT_THROW(accounts::create(house.db, "email:a@b.cd", password, "second"), Refusal);
}

TEST_F(Login, KeepsNeitherPasswordsNorTokens)
{
    send("api/user/emailregister", {{"email", "a@b.cd"}});
    const auto token = send("api/user/emaillogin", {{"email", "a@b.cd"}}).child("xtoken").attribute("id");
    std::string stored;
    for (const auto& file : std::filesystem::directory_iterator(home.path)) stored += readFile(file.path());
    EXPECT_NE(stored.find("a@b.cd"), std::string::npos);
    EXPECT_EQ(stored.find(password), std::string::npos);
    EXPECT_EQ(stored.find(token), std::string::npos);
}

TEST_F(Login, TakesAPartnersWordOnlyWithItsSealAndInTime)
{
    Texts form;
    const auto address = partnerKey::callback(house.seal, "26", "mira");
    for (const auto& part : split(address.substr(address.find('?') + 1), '&'))
        form.emplace(part.substr(0, part.find('=')), part.substr(part.find('=') + 1));

    EXPECT_NE(parseXml(ask("api/user/tenliologin", form)).child("xtoken").attribute("id"), "");
    for (const auto& [name, value] : form) {
        auto forged = form;
        forged[name] = "9";
        EXPECT_EQ(parseXml(ask("api/user/tenliologin", forged)).attribute("success"), "false") << name;
    }
    wallClock::advance(3'600'000);
    EXPECT_EQ(parseXml(ask("api/user/tenliologin", form)).attribute("success"), "false") << "an old address";
}

TEST_F(Login, MakesAGameMasterOnlyOfWhoWasThereWhenTheServerStarted)
{
    auto setup = house.setup;
    setup.gameMaster = "Gm@tide.example";
    EXPECT_THROW(House{setup}, DataError) << "whoever knows the address could come first before the next start";
    send("api/user/emailregister", {{"email", "gm@tide.example"}});
    const House startedAgain(setup);
    const Transaction transaction(house.db);
    EXPECT_EQ(house.db.value<std::string>("SELECT status FROM player WHERE login = 'email:gm@tide.example'"),
              UserStatus::GM);
}

TEST_F(Login, TellsWhoPlaysFromASocialNetworkTheirIdThere)
{
    const auto fbuid = [this](const std::string& account) {
        const auto guest = newcomer(account);
        guest.ask("api/user/begining", {{"name", "Marla"}, {"element", "fire"}});
        return guest.xml("api/user/playerinfo").child("fbuid").text();
    };
    EXPECT_EQ(fbuid("social:7042"), "7042");
    EXPECT_EQ(fbuid("email:7042@b.cd"), "");
}

TEST_F(Login, TellsAGameThatKnowsOtherCards)
{
    const std::string version(GameMetaData::GAMEVERSION);
    const std::tuple<std::string, std::string, bool> games[] = {
        {version, GameMetaData::fingerprint(), true},
        {version, "others", false},
        {"99.0", "others", false},
        {"1.2", "others", true}, // it learns of the new version
        {"", "", true},          // so does one that is older still
    };
    for (const auto& [version, tables, isWelcome] : games) {
        const auto reply = parseJson(ask("api/server/version", {{"version", version}, {"tables", tables}}));
        EXPECT_EQ(reply["data"]["version"].toText() == GameMetaData::GAMEVERSION, isWelcome) << version << ' ' << tables;
    }
}

TEST_F(Login, EndsOnceTenNewerOnesHaveCome)
{
    const auto oldest = player("Mira"), older = newcomer("Mira");
    for (int i = 0; i < 9; ++i) {
        const Guest newest{*this, accounts::signInKnown(house.db, "Mira").token};
        EXPECT_EQ(newest.refusal("api/user/playerinfo"), "");
    }
    EXPECT_EQ(oldest.xml("api/user/playerinfo").attribute("code"), "200");
    EXPECT_EQ(older.refusal("api/user/playerinfo"), "");
}

TEST_F(Login, EndsWithABan)
{
    const auto troll = player("Troll");
    troll.become([](Player& record) { record.status = UserStatus::BANNED; });
    EXPECT_EQ(troll.xml("api/user/playerinfo").attribute("code"), "200");
    EXPECT_EQ(parseXml(ask("api/user/playerinfo", {{"xtoken", "made up"}})).attribute("code"), "200");
}

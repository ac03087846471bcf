#include "api/AnsweringServer.h"
#include "display/FontBook.h"
#include "display/Snapshot.h"
#include "model/WordDataManager.h"
#include "shell/LoginForm.h"
#include "shell/LoginModuleViewController.h"
#include "shell/LoginStore.h"
#include "shell/ShellTest.h"

using testing::ElementsAre;

namespace {
struct LoginScreen : ShellTest {
    AnsweringServer server;

    LoginScreen()
    {
        ArdentideSetting::baseURL = server.address;
        WordDataManager::WordCode.pleaseupdategame = "Please update";
    }

    std::vector<std::string> asked()
    {
        std::vector<std::string> paths;
        for (const auto& request : server.requests()) paths.push_back(request.path);
        return paths;
    }
};

TEST_F(LoginScreen, SendsOldClientsToTheStore)
{
    const std::string ours(GameMetaData::GAMEVERSION);
    const std::pair<std::string, bool> cases[] = {{ours, true}, {"1.9.9", true}, {ours + ".1", false}, {"99", false}};
    for (const auto& [version, mayPlay] : cases) {
        const auto screen = make<LoginModuleViewController>();
        bool passed = false;
        server.reply(str(R"({"success":true,"data":{"version":")", version, "\"}}"));
        screen->checkVersionUpdate([&] { passed = true; });
        pass(0.5s);
        EXPECT_EQ(passed, mayPlay) << version;
        EXPECT_EQ(find(*native, "Please update") == nullptr, mayPlay) << version;
        EXPECT_TRUE(mayPlay || native->gate().open()) << "the alert can be answered";
    }
}

TEST_F(LoginScreen, LetsTheLastPlayerInWithTheKeptLogin)
{
    const auto kept = make<UserData>();
    kept->xToken = "secret";
    LoginStore::save(*kept);
    server.reply(R"({"success":true,"data":{"version":"1.18"}})");
    pass(4s);
    ASSERT_TRUE(UserData::getInstance());
    EXPECT_EQ(UserData::getInstance()->xToken, "secret");
    EXPECT_THAT(asked(), ElementsAre("api/server/version", "api/user/playerinfo"));
}

TEST_F(LoginScreen, PasswordsLookAllAlike)
{
    fontBook::add("Kozuka Gothic Pr6N M", "/usr/share/fonts/truetype/lato/Lato-Medium.ttf");
    const auto form = make<LoginForm>(LoginForm::registration, Bitmap(4, 4));
    const auto looksAlike = [](UIStageText& field) {
        const auto picture = [&](const char* text) {
            field.text(text);
            return snapshot(*field.stageText(), field.contentBounds()).encodePng();
        };
        return picture("iiii") == picture("mmmm");
    };
    EXPECT_FALSE(looksAlike(*form->idField));
    EXPECT_TRUE(looksAlike(*form->passwordField));
    EXPECT_TRUE(looksAlike(*form->passwordConfirmField));
}
}

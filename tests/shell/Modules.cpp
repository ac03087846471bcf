#include "display/Device.h"
#include "model/Module.h"
#include "shell/LoginModuleViewController.h"
#include "shell/ShellTest.h"

#include <SDL.h>

#include <stdexcept>

using testing::ElementsAre;
using testing::IsEmpty;

namespace {
/// Tells when it is shown and when it ends.
struct Room : MainModuleViewController {
    Room(std::string name, std::vector<std::string>& heard) : name(std::move(name)), heard(heard) {}
    void loadView() override { view(make<UIView>()->initWithFrame(MainScreen::FRAME_FIX)); }
    void viewDidAppear(bool) override { heard.push_back(name + " shown"); }
    void destroy() override
    {
        if (!ended()) heard.push_back(name + " gone");
        MainModuleViewController::destroy();
    }
    std::string name;
    std::vector<std::string>& heard;
};

struct Modules : ShellTest {
    Modules()
    {
        for (const char* name : {"hall", "yard", "tower"})
            MainAppViewController::addModule(
                name, [this, name](const Value& variable) { return make<Room>(name + variable.toText(), heard); });
        pass(2s); // the login screen comes first
        UserData::setUser(make<UserData>());
    }
    bool atLogin() const { return dynamic_cast<LoginModuleViewController*>(root->currentModule()); }
};

TEST_F(Modules, OneGoesBeforeTheNextComes)
{
    EXPECT_TRUE(atLogin());
    go("hall", "way");
    pass(1.9s);
    EXPECT_THAT(heard, IsEmpty());
    EXPECT_FALSE(game->gate().open());
    pass(0.3s);
    EXPECT_THAT(heard, ElementsAre("hallway shown"));
    EXPECT_TRUE(game->gate().open());
    go("yard");
    pass(1.9s);
    EXPECT_EQ(heard.size(), 1u) << "the old one lives until the new one has come";
    pass(0.3s);
    EXPECT_THAT(heard, ElementsAre("hallway shown", "hallway gone", "yard shown"));
    EXPECT_THROW(go("attic"), std::invalid_argument);
}

TEST_F(Modules, TheLastRequestDuringAFadeWinsAndTheLoginOverAll)
{
    go("hall");
    pass(0.5s);
    go("yard");
    go("tower");
    pass(4.5s);
    EXPECT_THAT(heard, ElementsAre("yard gone", "hall shown", "hall gone", "tower shown"));

    go("hall");
    pass(0.5s);
    go(Module::MODULE_LOGIN);
    go("yard");
    pass(4.5s);
    EXPECT_TRUE(atLogin());
}

TEST_F(Modules, ALostContextBringsTheLoginAtOnceEvenDuringAFade)
{
    go("hall");
    pass(0.5s);
    go(Module::MODULE_LOGIN, Value::Map{{"isLostContext", true}});
    EXPECT_TRUE(atLogin());
    EXPECT_TRUE(game->gate().open());
    EXPECT_EQ(heard.back(), "hall gone");
}

TEST_F(Modules, AModuleThatWasStillToComeEndsWithTheLogin)
{
    for (const Value& variable : {Value(), Value(Value::Map{{"isLostContext", true}})}) {
        UserData::setUser(make<UserData>());
        heard.clear();
        go("hall");
        pass(0.5s);
        if (variable.isNone())
            make<LogoutCommand>(nullptr, "Bye")->exec();
        else
            UserData::reset();
        go(Module::MODULE_LOGIN, variable);
        pass(4.5s);
        EXPECT_TRUE(atLogin());
        EXPECT_THAT(heard, ElementsAre("hall gone")) << "never shown: it would find no player";
    }
}

TEST_F(Modules, TheScreensOfALoginEndWithItButTheLoginScreenWaitsForThePlayer)
{
    go("hall");
    pass(2.2s);
    make<LogoutCommand>(nullptr, "Bye")->exec();
    EXPECT_THAT(heard, ElementsAre("hall shown", "hall gone"));
    pass(3s);
    EXPECT_FALSE(atLogin());
    tapText(*native, "OK");
    pass(2.2s);
    EXPECT_TRUE(atLogin());
}

TEST_F(Modules, WhatAnEndedLoginStillAsksForIsIgnored)
{
    UserData::reset();
    go("hall");
    pass(2.2s);
    EXPECT_TRUE(atLogin());
    EXPECT_THAT(heard, IsEmpty());
}

struct Minimised {
    Minimised()
    {
        SDL_setenv("SDL_VIDEODRIVER", "offscreen", 1);
        SDL_InitSubSystem(SDL_INIT_VIDEO);
        Device::instance().active = false;
    }
    ~Minimised() { SDL_QuitSubSystem(SDL_INIT_VIDEO); }
};
struct StartedUnseen : Minimised, ShellTest {};

TEST_F(StartedUnseen, LetsTheScreenSleepUntilThePlayerComesBack)
{
    EXPECT_TRUE(SDL_IsScreenSaverEnabled());
    Device::instance().activated.dispatch();
    EXPECT_FALSE(SDL_IsScreenSaverEnabled());
}
}

#pragma once

#include "kit/MainScreen.h"
#include "kit/UICalloutViewController.h"
#include "model/ArdentideSetting.h"
#include "presentation/PresentationTest.h"
#include "shell/MainAppViewController.h"

/// The root of all screens over the atlas, with the login screen about to come. No server answers.
struct ShellTest : PresentationTest {
    ShellTest()
    {
        cutAtlas();
        MainScreen::fit({640, 960});
        ArdentideSetting::baseURL = "http://127.0.0.1:1/";
        game->addChild(root->view());
    }
    ~ShellTest() override
    {
        root->destroy();
        UserData::reset();
    }

    void pass(Seconds time)
    {
        for (; time > 0s; time -= 0.05s) {
            settleBackground(0.05s);
            stepFrame(0.05s);
        }
    }

    static void go(std::string_view module, Value variable = {})
    {
        make<ChangeModuleCommand>(module, std::move(variable))->exec();
    }

    Ref<MainAppViewController> root = make<MainAppViewController>();
};

#pragma once

#include "shell/MainModuleViewController.h"
#include "shell/NewPlayerView.h"

/// Lets a new player choose a name, then leads on to the choice of the element.
class NewPlayerViewController final : public MainModuleViewController {
protected:
    void loadView() override;

private:
    void checkName();
    void gotoSelectElement();

    Ref<NewPlayerView> newPlayerView;
    std::string name;
};

#pragma once

#include "menu/pages/TitledPageViewController.h"

/// The way to the friends: those whom the player has, and those who may become some.
class FriendPageViewController final : public TitledPageViewController {
protected:
    void loadView() override;
    std::string title() const override;
    void back() override;
};

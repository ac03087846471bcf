#pragma once

#include "menu/pages/TitledPageViewController.h"

/// The way to friends, gifts and rewards.
class SocialPageViewController final : public TitledPageViewController {
protected:
    void loadView() override;
    std::string title() const override;
    bool isBackToWorld() const override { return true; }
};

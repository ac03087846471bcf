/*
 * Ties a titled page to the view that shows the player's statistics.
 */
#pragma once

#include "menu/pages/TitledPageViewController.h"
#include "menu/social/MyPageView.h"

/// The player's own page.
class MyPageViewController final : public TitledPageViewController {
protected:
    void loadView() override;
    void viewDidLoad() override;
    std::string title() const override;
    bool isBackToWorld() const override { return true; }

private:
    // Set in loadView, and needed by the handler that viewDidLoad attaches.
    Ref<MyPageView> _page;
};

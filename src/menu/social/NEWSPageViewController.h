#pragma once

#include "api/NEWS_API.h"
#include "menu/pages/TitledPageViewController.h"
#include "menu/social/NEWSPageView.h"

/// What is new in the game, and the ways there.
class NEWSPageViewController final : public TitledPageViewController {
public:
    void viewDidAppear(bool animated) override;
    void viewWillDisappear(bool animated) override;

protected:
    void loadView() override;
    std::string title() const override;
    bool isBackToWorld() const override { return true; }

private:
    Ref<NEWSPageView> _news;
    Ref<NEWS_API> _request;
};

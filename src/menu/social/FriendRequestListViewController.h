#pragma once

#include "menu/pages/TitledPageViewController.h"
#include "menu/social/SocialPageView.h"
#include "model/FriendData.h"

/// The players who would like to be friends.
class FriendRequestListViewController final : public TitledPageViewController {
public:
    void viewDidAppear(bool animated) override;

protected:
    void loadView() override;
    std::string title() const override;
    void back() override;

private:
    void show(const std::vector<FriendData>& requests);

    Ref<SocialPageView> _list;
    bool _dataLoaded = false;
};

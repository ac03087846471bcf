#pragma once

#include "menu/pages/TitledPageViewController.h"
#include "menu/social/FriendListView.h"

/// The player's friends. Those who have written since wear a badge.
class FriendListViewController final : public TitledPageViewController {
protected:
    void loadView() override;
    void viewDidLoad() override;
    std::string title() const override;
    void back() override;

private:
    void show(const std::vector<FriendData>& friends);
    void openFriend(const FriendData& player);
    void clearChatNotice(const std::string& friendID);

    Ref<FriendListView> _list;
};

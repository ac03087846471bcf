#pragma once

#include "menu/pages/TitledPageViewController.h"
#include "menu/social/InviteFriendPageView.h"
#include "presentation/ImageLoader.h"

/// The rewards for friends whom the player has invited, and how far the player has come.
class InviteFriendPageViewController final : public TitledPageViewController {
public:
    void destroy() override;

protected:
    void loadView() override;
    void viewDidLoad() override;
    std::string title() const override;

private:
    void loadPicture(int referCount);

    Ref<InviteFriendPageView> inviteFriendPageView;
    Ref<ImageLoader> loader;
};

#pragma once

#include "menu/pages/TitledPageViewController.h"
#include "menu/social/SocialPageView.h"
#include "model/GiftData.h"

/// The gifts that wait for the player, to be opened one at a time. Each opened gift is followed by a fresh box.
class GiftPageViewController final : public TitledPageViewController {
protected:
    void loadView() override;
    void viewDidLoad() override;
    std::string title() const override;
    void back() override;

private:
    void show(const std::vector<GiftData>& gifts);
    void open(const GiftData& gift);
    void celebrate(const GiftData& gift);

    Ref<SocialPageView> _list;
    int oldLv = 0; ///< before the gift
};

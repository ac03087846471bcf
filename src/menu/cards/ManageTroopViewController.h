#pragma once

#include "menu/cards/ManageTroopView.h"
#include "menu/pages/SettingPageViewController.h"

/// Lines up the five cards that fight. A tap on a slot leads to the cards for it; holding a card shows its detail.
///
/// The page shows the troop as it is when the page is made. A change puts a new page in its place.
class ManageTroopViewController final : public SettingPageViewController {
public:
    void transitionIn(Completion completed, bool viewDidJustAdded) override;
    void viewDidAppear(bool animated) override;

protected:
    void loadView() override;
    void viewDidLoad() override;

private:
    void showTitleBar();
    void chooseCard(int slot);

    Ref<ManageTroopView> _troop;
    bool _isTransitionIn = false;
};

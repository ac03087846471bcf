#pragma once

#include "menu/cards/ManageTroopView.h"
#include "menu/pages/TitledPageViewController.h"
#include "model/WordDataManager.h"

/// Lines up the five cards that fight. A tap on a slot leads to the cards for it; holding a card shows its detail.
///
/// The page shows the troop as it is when the page is made. A change puts a new page in its place.
class ManageTroopViewController final : public TitledPageViewController {
protected:
    void loadView() override;
    void viewDidLoad() override;
    std::string title() const override { return WordDataManager::WordCode.troop; }
    bool isBackToWorld() const override { return true; }

private:
    void chooseCard(int slot);

    Ref<ManageTroopView> _troop;
};

#pragma once

#include "menu/cards/SortAblePageViewController.h"

/// Chooses the card for a slot of the troop, or empties the slot. Then a new troop page takes the place of the old one.
class ManageTroopSelectViewController final : public SortAblePageViewController {
public:
    /// Takes what the cards in the other slots cost.
    ManageTroopSelectViewController(int troopID, int troopCost) : _troopID(troopID), _troopCost(troopCost) {}

protected:
    void loadView() override;
    void viewDidLoad() override;
    void showTitleBar() override;
    void cardIconHandle() override;
    ImageIconListView* grid() const override { return _grid; }

private:
    void cardClick(const Ref<UserCard>& card, bool isAffordable);
    void connectManageTroopAPI(Ref<UserCard> card);
    void popViewAndReload();

    const int _troopID;
    const int _troopCost;
    Ref<ImageIconListView> _grid;
    SortCard::Cards _unuseCard;
};

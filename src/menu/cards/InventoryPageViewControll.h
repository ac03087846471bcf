#pragma once

#include "menu/cards/InventoryPageView.h"
#include "menu/cards/SortAblePageViewController.h"

/// Everything that the player owns: the troop first, then all other cards, then the room that is left in the bag.
class InventoryPageViewControll final : public SortAblePageViewController {
protected:
    void loadView() override;
    void viewDidLoad() override;
    void showTitleBar() override;
    void cardIconHandle() override;
    ImageIconListView* grid() const override { return _grid; }

private:
    Ref<ImageIcon> ownCard(const Ref<UserCard>& card);
    void addTroop();
    void addFreeSlots();
    void open(UserCard* card);
    void offerSlots();
    void resetPage();

    Ref<InventoryPageView> _grid;
    SortCard::Cards _notOnTroopCard;
};

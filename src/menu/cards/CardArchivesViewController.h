#pragma once

#include "menu/cards/BaseCardViewController.h"
#include "menu/cards/CardArchivesView.h"

/// All cards of the game by their numbers, with the pictures of those that the player has ever owned.
class CardArchivesViewController final : public BaseCardViewController {
public:
    void transitionIn(Completion completed, bool viewDidJustAdded) override;
    void viewDidAppear(bool animated) override;

protected:
    void loadView() override;

private:
    void loadArchive();
    void showCards(const std::vector<int>& owned);
    void showDetail(int cardDataID);

    Ref<CardArchivesView> _cardArchivesView;
    bool _dataLoaded = false;
};

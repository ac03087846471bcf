#pragma once

#include "menu/cards/BaseCardViewController.h"

/// Lets game masters take any card of the game.
class AddCardViewController final : public BaseCardViewController {
public:
    void transitionIn(Completion completed, bool viewDidJustAdded) override;

protected:
    void loadView() override;

private:
    void add(int cardDataID);
};

#pragma once

#include "model/SortCard.h"
#include "presentation/PopupBaseViewController.h"

/// Asks before cards are sold, and sells them. Then it slides off and calls the function.
class SellConfirmViewController final : public PopupBaseViewController {
public:
    SellConfirmViewController(Callback<> selectFunction, SortCard::Cards selectedCard, int gold) :
        _selectFunction(std::move(selectFunction)), _selectedCard(std::move(selectedCard)), _gold(gold)
    {
    }

    using PopupBaseViewController::close;

protected:
    void loadView() override;

private:
    void connectSellCardAPI();

    const Callback<> _selectFunction;
    const SortCard::Cards _selectedCard;
    const int _gold;
};

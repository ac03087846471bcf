#pragma once

#include "presentation/PopupBaseViewController.h"

/// Asks with whom the player wants to pay. The answer is told once the popup has gone.
class PopupPaymentViewController final : public PopupBaseViewController {
public:
    PopupPaymentViewController(Callback<> withPlayStoreFunction, Callback<> withTenlioFunction) :
        _playStore(std::move(withPlayStoreFunction)), _tenlio(std::move(withTenlioFunction))
    {
    }

protected:
    void loadView() override;

private:
    Callback<> _playStore, _tenlio;
};

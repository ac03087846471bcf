#pragma once

#include "presentation/PopupBaseViewController.h"

/// Sells more places in the bag for a gem. It doesn't wait for the server: whenever the answer comes, the player is
/// told and the function is called.
class PopupExpandBagSlotsViewController final : public PopupBaseViewController {
public:
    explicit PopupExpandBagSlotsViewController(Callback<> onCompleteFunction = {}) :
        _onComplete(std::move(onCompleteFunction))
    {
    }

protected:
    void loadView() override;

private:
    void buy();

    Callback<> _onComplete;
};

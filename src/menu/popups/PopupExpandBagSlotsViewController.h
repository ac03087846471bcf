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

    /// The popup, or what takes its place when the bag can't grow any more.
    static Ref<UIViewController> offer(Callback<> onCompleteFunction = {});

protected:
    void loadView() override;

private:
    void buy();

    Callback<> _onComplete;
};

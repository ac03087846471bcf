#pragma once

#include "presentation/PopupBaseViewController.h"

/// Tells that the bag is full. OK buys more slots for a gem; the other button leads to the inventory.
class PopupCardMaxViewController final : public PopupBaseViewController {
public:
    /// The first function is called when the way on is free: after the purchase, or at once if there is nothing to buy
    /// with or no room to grow. The second one takes the place of the way to the inventory.
    PopupCardMaxViewController(std::string str1, std::string str2, Callback<> okCallback = {},
                               Callback<> cancelCallback = {}) :
        _str1(std::move(str1)),
        _str2(std::move(str2)), _ok(std::move(okCallback)), _cancel(std::move(cancelCallback))
    {
    }

protected:
    void loadView() override;

private:
    void okTouchFunction();
    void cancelTouchFunction();
    void buySlots();
    void refuse(const std::string& reason);

    std::string _str1, _str2;
    Callback<> _ok, _cancel;
};

#pragma once

#include "presentation/PopupBaseViewController.h"

/// Sells a bottle for a gem.
class PopupBuyBottleViewController final : public PopupBaseViewController {
public:
    /// The type is "life" or "energy". The function is called once the bottle is bought.
    PopupBuyBottleViewController(std::string_view bottleType, Callback<> onComplete) :
        _isLife(bottleType == "life"), _onComplete(std::move(onComplete))
    {
    }

protected:
    void loadView() override;

private:
    void buy();

    /// Tells the player how it went, in the place of this popup.
    void answer(const std::string& text);

    bool _isLife;
    Callback<> _onComplete;
};

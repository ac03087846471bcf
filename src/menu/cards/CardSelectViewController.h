#pragma once

#include "kit/UINavigationController.h"
#include "menu/cards/CardSelectView.h"
#include "presentation/PopupBaseViewController.h"

/// What can be done with a card of a list. Wherever cards are chosen, it offers to take this one; in the inventory, to
/// enhance and to evolve it.
///
/// The caller makes its list untouchable first. The popup gives it back with its second function.
class CardSelectViewController final : public PopupBaseViewController {
public:
    CardSelectViewController(Callback<> selectFunction, Callback<> unFreezeTouchViewFunc, Ref<UserCard> selectedCard,
                             UINavigationController* parentNavigationController, bool isInventory, bool isCanSelect,
                             bool isFriend);

protected:
    void loadView() override;

private:
    /// Closes the popup and frees the list behind it.
    void leave();
    void openDetail();
    template <class Page>
    void push();

    Callback<> _selectFunction, _unFreezeTouchViewFunc;
    const Ref<UserCard> _selectedCard;
    const Weak<UINavigationController> _parentNavigationController;
    const bool _isInventory, _isCanSelect, _isFriend;
};

#include "menu/cards/CardSelectViewController.h"

#include "menu/cards/CardDetailViewController.h"
#include "menu/cards/EnhanceCardViewController.h"
#include "menu/cards/EvolveCardViewController.h"

CardSelectViewController::CardSelectViewController(Callback<> selectFunction, Callback<> unFreezeTouchViewFunc,
                                                   Ref<UserCard> selectedCard,
                                                   UINavigationController* parentNavigationController, bool isInventory,
                                                   bool isCanSelect, bool isFriend) :
    _selectFunction(std::move(selectFunction)),
    _unFreezeTouchViewFunc(std::move(unFreezeTouchViewFunc)), _selectedCard(std::move(selectedCard)),
    _parentNavigationController(parentNavigationController), _isInventory(isInventory), _isCanSelect(isCanSelect),
    _isFriend(isFriend)
{
}

void CardSelectViewController::loadView()
{
    auto* const popup = fillScreen<CardSelectView>();
    popup->addPartnerData(*_selectedCard);
    if (!_isFriend) popup->addIcon(*_selectedCard);
    popup->addButton(_isInventory, _isCanSelect, _selectedCard->cardData()->evolveAble);

    popup->detailTouch->clickNext(this, [this] { openDetail(); });
    popup->cancelTouch->clickBack(this, [this] { leave(); });
    if (popup->enhanceTouch) popup->enhanceTouch->clickNext(this, [this] { push<EnhanceCardViewController>(); });
    if (popup->evolveTouch) popup->evolveTouch->clickNext(this, [this] { push<EvolveCardViewController>(); });
    if (popup->selecetTouch)
        popup->selecetTouch->clickNext(this, [this] {
            leave();
            _selectFunction();
        });
}

void CardSelectViewController::leave()
{
    close();
    _unFreezeTouchViewFunc.finish();
}

template <class Page>
void CardSelectViewController::push()
{
    leave();
    _parentNavigationController->pushViewControllerAnimated(make<Page>(_selectedCard));
}

void CardSelectViewController::openDetail()
{
    const auto touchable = [this](bool value) {
        view()->touchable(value);
        _parentNavigationController->view()->touchable(value);
    };
    touchable(false);
    const auto closed = [this, touchable] {
        touchable(true);
        _unFreezeTouchViewFunc();
    };
    calloutViewController()->addChildViewController(
        make<CardDetailViewController>(_selectedCard, Callback<>(this, closed)));
}

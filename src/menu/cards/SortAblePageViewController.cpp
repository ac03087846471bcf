#include "menu/cards/SortAblePageViewController.h"

void SortAblePageViewController::transitionIn(Completion completed, bool viewDidJustAdded)
{
    _isTransition = true;
    showTitleBar();
    const auto arrived = [this, completed = std::move(completed)] {
        completed();
        if (navigationBar) navigationBar->showSortButton();
    };
    BaseCardViewController::transitionIn(arrived, viewDidJustAdded);
}

void SortAblePageViewController::viewDidAppear(bool animated)
{
    if (!std::exchange(_isTransition, true)) { // put in the place of another page, without a movement
        showTitleBar();
        navigationBar->showSortButton();
    }
    BaseCardViewController::viewDidAppear(animated);
}

void SortAblePageViewController::showNavigationBarWithSortButton(const std::string& label,
                                                                 Callback<> backButtonFunction, bool isSellPage,
                                                                 bool isBackToWorld)
{
    if (_menu) _menu->destroy();
    _menu = view()->addChild(make<SortMenu>(isSellPage));
    _menu->keyPicked.add(this, [this](std::string_view key) { setSortedCard(key); });

    navigation = static_cast<MainNavigationController*>(navigationController());
    navigation->showNavigationBar(label, true, true, std::move(backButtonFunction),
                                  {_menu, [this] { _menu->toggle(); }}, isBackToWorld);
    navigationBar = navigation->navigationTitleBar();
    navigationBar->hideSortButton();
}

SortCard::Cards SortAblePageViewController::getSortedCard(const SortCard::Cards& cards) const
{
    return sortType.empty() ? cards : SortKey::find(sortType).sort(cards);
}

std::string SortAblePageViewController::setTextUnderIcon(const UserCard& card) const
{
    return SortKey::find(sortType).textUnderIcon(card);
}

Ref<ImageIcon> SortAblePageViewController::cardIcon(const UserCard& card) const
{
    return BaseCardViewController::cardIcon(card.cardDataID(), setTextUnderIcon(card));
}

void SortAblePageViewController::setSortedCard(std::string_view key)
{
    sortType = key;
    grid()->clearCard();
    grid()->position(0); // where the first of the new order stand
    cardIconHandle();
}

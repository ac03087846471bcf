#pragma once

#include "menu/cards/BaseCardViewController.h"
#include "menu/cards/SortMenu.h"

/// A page with the player's own cards, which the player can put into another order.
///
///     void showTitleBar() override { showNavigationBarWithSortButton(words.sell, {this, [this] { popView(); }}); }
///     void cardIconHandle() override
///     {
///         for (const auto& card : getSortedCard(_cards)) grid()->addImageCardWithText(cardIcon(*card));
///     }
class SortAblePageViewController : public BaseCardViewController {
public:
    void transitionIn(Completion completed, bool viewDidJustAdded) override;
    void viewDidAppear(bool animated) override;

protected:
    /// Shows the page's title bar, by the function below. It is called each time the page comes in.
    virtual void showTitleBar() = 0;

    /// Fills the grid, which is empty.
    virtual void cardIconHandle() = 0;

    void showNavigationBarWithSortButton(const std::string& label, Callback<> backButtonFunction,
                                         bool isSellPage = false, bool isBackToWorld = false);

    /// The cards in the order that the player has chosen, or as they come.
    SortCard::Cards getSortedCard(const SortCard::Cards& cards) const;

    /// What stands below a card's icon in the present order.
    std::string setTextUnderIcon(const UserCard& card) const;

    /// A button that shows one of the player's cards.
    Ref<ImageIcon> cardIcon(const UserCard& card) const;

    /// The grid that is emptied and filled anew when the order changes.
    virtual ImageIconListView* grid() const = 0;

    std::string_view sortType; ///< none before the player has chosen one

private:
    void setSortedCard(std::string_view key);

    Ref<SortMenu> _menu;
    bool _isTransition = false;
};

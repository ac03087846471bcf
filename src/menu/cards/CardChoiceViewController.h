#pragma once

#include "menu/cards/CardChoiceView.h"
#include "menu/cards/SortAblePageViewController.h"

/// A page on which the player chooses several of the own cards. A tap chooses a card or gives it back; holding it shows
/// its detail. Another order begins the choice anew.
class CardChoiceViewController : public SortAblePageViewController {
protected:
    CardChoiceViewController(int most, double mostDrift) : _most(most), _mostDrift(mostDrift) {}

    void cardIconHandle() override;
    CardChoiceView* grid() const override = 0;

    /// The cards to choose from, as they come.
    virtual const SortCard::Cards& offeredCards() const = 0;

    virtual bool isChosenAtFirst(const UserCard&) const { return false; }

    /// Adds the mark of a chosen card, and shows or hides it.
    virtual void addMark(int index, const UserCard& card) = 0;
    virtual void showMark(int index, bool visible) = 0;

    /// The choice has changed.
    virtual void showSums() = 0;

    /// The chosen cards, in the order in which the page shows them.
    SortCard::Cards chosenCards() const;

private:
    void tap(int index);
    void choose(int index, bool value);

    struct Offer {
        Ref<UserCard> card;
        Ref<ImageIcon> icon;
    };
    std::vector<Offer> _offers;
    const int _most;
    const double _mostDrift; ///< of a finger that holds a card
};

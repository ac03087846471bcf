#pragma once

#include "menu/cards/CardChoiceViewController.h"
#include "menu/cards/EnhancerSelectView.h"

/// Chooses the cards that are fed to another one.
class EnhancerSelectViewController final : public CardChoiceViewController {
public:
    using Materials = std::array<Ref<UserCard>, 5>; ///< filled from the first place on

    /// Gets the cards, the experience that they give, and the coins that it costs. The way back calls nothing.
    using Choice = Callback<const Materials&, int, int>;

    /// Begins with the cards that are chosen already.
    EnhancerSelectViewController(Choice functionCallBack, Ref<UserCard> baseCard, const Materials& enhancerCard);

protected:
    void loadView() override;
    void showTitleBar() override;
    CardChoiceView* grid() const override { return _grid; }
    const SortCard::Cards& offeredCards() const override { return _unuseCard; }
    bool isChosenAtFirst(const UserCard& card) const override;
    void addMark(int index, const UserCard& card) override;
    void showMark(int index, bool visible) override { _grid->showCheckIcon(index, visible); }
    void showSums() override;

private:
    int exp() const;
    int gold() const;
    void okTouchFunction();

    Choice _functionCallBack;
    const Ref<UserCard> _baseCard;
    const Materials _alreadyEnhancerCard;
    SortCard::Cards _unuseCard;
    Ref<EnhancerSelectView> _grid;
};

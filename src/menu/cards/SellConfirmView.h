#pragma once

#include "model/SortCard.h"
#include "presentation/PopupBaseView.h"
#include "presentation/TouchComposerWithSound.h"

class SellConfirmView final : public PopupBaseView {
public:
    /// Shows the cards, what they fetch, and the two buttons.
    void addBg(const SortCard::Cards& cards, int gold);

    Ref<TouchComposerWithSound> confirmTouch, cancelTouch;

private:
    void addCards(const SortCard::Cards& cards);
};

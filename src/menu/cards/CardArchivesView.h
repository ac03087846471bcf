#pragma once

#include "menu/cards/ImageIconListView.h"

class CardArchivesView final : public ImageIconListView {
public:
    UIScrollView* initWithFrame(CGRect frame) override;

    /// The cards are there: takes the waiting sign away.
    void cancelDelay();

private:
    Ref<Container> _waiting;
};

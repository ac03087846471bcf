#pragma once

#include "menu/cards/ImageIconListView.h"

class InventoryPageView final : public ImageIconListView {
public:
    /// Adds a button that stays in its corner when the cards scroll.
    Ref<TouchComposerWithSound> addSellButton();
};

#pragma once

#include "menu/cards/ImageIconListView.h"
#include "menu/pages/SettingPageViewController.h"

/// A page of the menu that shows cards in a grid.
class BaseCardViewController : public SettingPageViewController {
protected:
    /// Makes the page's view, with the grid on it.
    void showGrid(ImageIconListView* grid, double y = 185);

    /// A button that shows a card.
    static Ref<ImageIcon> cardIcon(int cardDataID, const std::string& text);
};

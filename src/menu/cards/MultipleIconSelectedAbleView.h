#pragma once

#include "menu/cards/ImageIconListView.h"

#include <map>

/// A card grid on which several cards are chosen at once. Its marks belong to places, so they come after the icons.
class MultipleIconSelectedAbleView : public ImageIconListView {
public:
    /// A tick on an icon's corner.
    void addCheckIcon(int index);
    void showCheckIcon(int index, bool visible) { show(_checkIcons, index, visible); }

    /// A strip with a number of coins.
    void addPriceBar(int index, int value);
    void showPriceBar(int index, bool visible) { show(_priceBars, index, visible); }

    void clearCard() override;

private:
    using Marks = std::map<int, Ref<Node>>; ///< by place
    void add(Marks& marks, int index, Ref<Node> mark, Point offset);
    static void show(const Marks& marks, int index, bool visible);

    Marks _checkIcons, _priceBars;
};

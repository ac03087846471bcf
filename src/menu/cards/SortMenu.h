#pragma once

#include "display/Container.h"
#include "display/Image.h"
#include "menu/cards/SortKey.h"

/// The keys by which a page's cards can be sorted. They slide in from its right edge, over a dim that keeps touches
/// from the cards.
class SortMenu : public Container {
public:
    /// Pages that sell also offer the sell price.
    explicit SortMenu(bool isSellPage);

    /// Opens the menu, or closes it.
    void toggle();

    /// Raised once the menu has made way for the cards in the chosen order.
    Signal<std::string_view> keyPicked;

private:
    void addKey(const SortKey& key, double y);
    void open();
    void close(std::string_view picked = {});
    void closed(std::string_view picked);
    static Tween& slide(Node* key, double x, Seconds time);

    const Ref<Quad> _loading, _dim;
    std::vector<Ref<Node>> _keys;
    Ref<Node> _priceKey; ///< comes in after the others, and only on pages that sell
    bool _isOpen = false;
};
